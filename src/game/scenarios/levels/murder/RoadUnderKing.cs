namespace Lavafall;

/// The road under a king who is followed. It rests when the scripts of his murder say so, and ends with a victory.
public sealed class InfinityParallaxManager : EndlessStrip
{
    [Designer] ScriptableEventNoParam? hideTutorialEvent;
    [Designer] BoolVariable? isTutorialLevel;

    protected override void OnCreated()
    {
        base.OnCreated();
        ScenarioLevelMurderKing.pauseParallaxEvent += PauseParallax;
        ScenarioLevelMurderKingMultiEnemy.pauseParallaxEvent += PauseParallax;
        ContainerLevelMurderKingMultiEnemyPhase1.pauseParallaxEvent += PauseParallax;
        Listen(hideTutorialEvent, StartRun);
        Listen(winLevelEvent, StopParallax);
    }

    protected override void OnStarted()
    {
        if (isTutorialLevel is not { Value: true }) StartRun();
    }

    protected override void OnDestroyed()
    {
        ScenarioLevelMurderKing.pauseParallaxEvent -= PauseParallax;
        ScenarioLevelMurderKingMultiEnemy.pauseParallaxEvent -= PauseParallax;
        ContainerLevelMurderKingMultiEnemyPhase1.pauseParallaxEvent -= PauseParallax;
    }
}
