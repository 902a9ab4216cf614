namespace Orvane.SceneFlow;

/// Rains when a level is won, but not on enemies who still stand: the last of them has to fall first.
public sealed class Confetti : GameComponent
{
    const float TimeToFall = 1;

    [Designer] ParticleSystem rain;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] Round round;

    protected override void OnEnabled() => Listen(winLevelEvent, () => After(TimeUntilAllLie(), () =>
    {
        if (round.IsWon) rain.Play();
    }));

    static float TimeUntilAllLie()
    {
        var left = 0f;
        foreach (var enemy in Runtime.Current.Scenes.FindAll<Enemy>())
            if (enemy.IsDead) left = MathF.Max(left, enemy.TimeOfDeath + TimeToFall - Time.Now);
        return left;
    }
}
