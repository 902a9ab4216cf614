using Zandor_Plenth.Component;

namespace Lavafall;

/// The hand that shows where to cut a rope: where it stands.
public sealed class Hand : GameComponent
{
    const float TimeOfSwipe = 1;

    /// To both sides of the rope.
    [Designer] Vector2 reach = new(1, 0);
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;

    AnimatorComponent animator;

    public void CutRope(Vector3 pos)
    {
        Tween.StopAll(Transform);
        Transform.Position = pos - reach.ToVector3();
        animator.PlayAnimation("animation", 0, false, 1).OnCompleted(() =>
            Tween.Position(Transform, pos + reach.ToVector3(), new(TimeOfSwipe) { Cycles = -1, CycleMode = CycleMode.Yoyo }));
    }

    protected override void OnCreated() => animator = SceneObject.GetComponentInChildren<AnimatorComponent>()
        ?? throw new InvalidOperationException($"{Name}: the hand needs an AnimatorComponent on itself or below.");

    /// Nothing is left to cut then.
    protected override void OnEnabled() => Listen(winLevelEvent, loseLevelEvent, () => SceneObject.SetActive(false));

    protected override void OnStarted() => CutRope(Transform.Position);
}
