namespace Orvane.SceneFlow;

/// What a character or hero is doing.
public enum ECharacterState
{
    NONE, IDLE, WIN, LOSE, MOVE, ATTACK, SLIDE, AFRAID, COLLECT, PREPARE_ATTACK, BUSY, TRANSFORM,
}

/// What killed a character. The greater reason wins: a later death counts only if its value is greater.
public enum ECharacterDieReason
{
    Normal, Gas, Stun, Kill, Fire, Poison, Bomb, Laser, KillBySuperman, PoweredUpMeleeAttack,
    PoweredUpPoisonRangedAttack, Stabbed, TransfromToFrog, Swallowed, Freeze, Lightning, DeathZone,
}

/// Who may attack whom: only a strictly lower rank than one's own.
public enum ETypeAttackCharacter
{
    Player, Enemy, PlayerHasWeapon, Ghost, Witch, Boss, PlayerPowerUp, EnemyPowerUp,
}

/// How an enemy attacks: not by itself, by walking up and hitting, or by shooting.
public enum EEnemyType { NORMAL, HIT, RANGE }

/// Why the king has won. It selects how he celebrates.
public enum EWinReason { NONE, OPEN_CHEST, RESCUE_PRINCESS }

/// What the king holds.
public enum ETypeWeaponAttack { None, BaseballBat, PowerUp, Hammer, Blade }
