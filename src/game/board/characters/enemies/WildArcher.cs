namespace Lavafall;

/// An archer for the picture: he shoots up and down past everybody, until the enemies are armed or the level
/// has ended.
public sealed class ArcherWrongShoot : GameComponent
{
    const float TimeToShot = 0.48f;

    [Designer] Bullet spellTemplate;
    [Designer] Transform shootLocate;
    [Designer] ScriptableEventNoParam enemyCheckAttackEvent;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] float timeRecoveryNextAttack = 3;
    /// He tilts each shot by so many degrees, from one range or the other.
    [Designer] int minRang1;
    [Designer] int maxRang1;
    [Designer] int minRang2;
    [Designer] int maxRang2;

    CharacterState look;
    bool isCheck = true;
    float timeWaitAttack;

    protected override void OnCreated()
    {
        look = Need<CharacterState>();
        timeWaitAttack = timeRecoveryNextAttack;
        Listen(enemyCheckAttackEvent, Stop);
        Listen(winLevelEvent, loseLevelEvent, Stop);
    }

    protected override void Tick()
    {
        if (!isCheck) return;
        timeWaitAttack -= Time.Delta;
        if (timeWaitAttack > 0) return;
        timeWaitAttack = timeRecoveryNextAttack;
        var tilt = Dice.Range(0, 2) == 0 ? Dice.Range(minRang1, maxRang1) : Dice.Range(minRang2, maxRang2);
        look.PlayAttack(() => look.PlayIdle(true));
        After(TimeToShot, () =>
        {
            if (isCheck) Shoot(tilt);
        });
    }

    void Stop() => isCheck = false;

    void Shoot(float tilt)
    {
        var shot = spellTemplate.SceneObject.Copy(Transform.Parent);
        shot.Transform.Position = shootLocate.Position;
        shot.SetActive(true);
        shot.GetComponent<Bullet>()!.Shoot(Vector2.Normalize(Transform.Ahead(tilt)));
    }
}
