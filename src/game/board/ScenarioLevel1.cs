using Lavafall.Engine;
using Lavafall.Engine.Animation;

namespace Lavafall;

/// The scenes of the first story level, which its locks end.
public sealed class ScenarioLevel1 : EngineComponent
{
    [Designer] KeyframeAnimator animator;

    public void EndScene() => animator.Play("EndSceneLevel1");
}
