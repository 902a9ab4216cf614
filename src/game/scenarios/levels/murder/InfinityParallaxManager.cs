using Lavafall.Engine;
using Orvane;
using Orvane.LevelSystem;

namespace Lavafall;

/// The road under a king who is followed. It rests when the scripts of his murder say so, and ends with a victory.
public sealed class InfinityParallaxManager : EndlessStrip
{
    [Designer] ScriptableEventNoParam? hideTutorialEvent;
    [Designer] BoolVariable? isTutorialLevel;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ScenarioLevelMurderKing.pauseParallaxEvent += PauseParallax;
        ScenarioLevelMurderKingMultiEnemy.pauseParallaxEvent += PauseParallax;
        ContainerLevelMurderKingMultiEnemyPhase1.pauseParallaxEvent += PauseParallax;
        Listen(hideTutorialEvent, StartRun);
        Listen(winLevelEvent, StopParallax);
    }

    protected override void WhenStarted()
    {
        if (isTutorialLevel is not { Value: true }) StartRun();
    }

    protected override void WhenDestroyed()
    {
        ScenarioLevelMurderKing.pauseParallaxEvent -= PauseParallax;
        ScenarioLevelMurderKingMultiEnemy.pauseParallaxEvent -= PauseParallax;
        ContainerLevelMurderKingMultiEnemyPhase1.pauseParallaxEvent -= PauseParallax;
    }
}
