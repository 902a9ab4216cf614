using System.Text.Json;

namespace Orvane.SceneFlow;

/// Why a level is lost, as the player is told. The lose popup has a text for each.
public enum ELossReason
{
    /// Nobody has said.
    Unknown,

    // The hero has died of
    Lava, BurningPin, Flames, Laser, Bomb, Mine, FallingStone, Weight, Arrow, Blade, Spikes, Saw, Trap, Jaws, Snake, Swallowed, Pit, Storm,
    Enemy, Potion, Acid, Gas, Ice, Lightning, Frog,

    // Or else
    Princess, Treasure, CoinsBurnt, CoinsDivided, CoinsLost, WaterLost, Dog, OutOfTime, Poisoned, Cold, DeadEnd, OnlyHarm,
    WastedBomb, Joker, WrongAnswer, GemsStuck, GemsMissed, BubblesLeft,
}

public static class LossReasons
{
    /// What has killed the hero, as far as the way in which he died tells.
    public static ELossReason AsLoss(this ECharacterDieReason death) => death switch
    {
        ECharacterDieReason.Gas => ELossReason.Gas,
        ECharacterDieReason.Stun => ELossReason.FallingStone,
        ECharacterDieReason.Fire => ELossReason.Lava,
        ECharacterDieReason.Poison => ELossReason.Acid,
        ECharacterDieReason.Bomb => ELossReason.Bomb,
        ECharacterDieReason.Laser => ELossReason.Laser,
        ECharacterDieReason.PoweredUpMeleeAttack or ECharacterDieReason.PoweredUpPoisonRangedAttack => ELossReason.Potion,
        ECharacterDieReason.TransfromToFrog => ELossReason.Frog,
        ECharacterDieReason.Swallowed => ELossReason.Swallowed,
        ECharacterDieReason.Freeze => ELossReason.Ice,
        ECharacterDieReason.Lightning => ELossReason.Lightning,
        ECharacterDieReason.DeathZone => ELossReason.Pit,
        _ => ELossReason.Enemy,
    };

    /// The words of the statistics, which know less.
    internal static string InReports(this ELossReason reason) => reason switch
    {
        ELossReason.Unknown => "null",
        < ELossReason.Princess => "player_die",
        ELossReason.Princess => "princess_die",
        ELossReason.Treasure => "target_destroy",
        ELossReason.Poisoned or ELossReason.Cold => "out_of_time",
        _ => JsonNamingPolicy.SnakeCaseLower.ConvertName($"{reason}"),
    };
}
