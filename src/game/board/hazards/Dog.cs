/*
 * Idles until the dog's fate is decided, handing whatever enters his trigger to the rules for
 * pets. Lose plays his death once and tells ActionDie and the level; Win plays his joy, calls
 * back, then turns him round and walks him away.
 */
using Zandor_Plenth.Component;

namespace Lavafall;

/// A dog that a stone kills. Set free, he is glad, and runs off.
public sealed class Dog : GameComponent
{
    [Designer] string idle = "idle";
    [Designer] string win1 = "happy";
    [Designer] string walk = "walk";
    [Designer] string lose = "die";
    [Designer] float speed = 5;
    [Designer] AnimatorComponent animator;
    [Designer] CollisionComponent collision;
    /// What his death means to the level, if anything.
    [Designer] LossChannel? dieEvent;

    bool isDie;

    public Action? ActionDie;

    protected override void OnStarted()
    {
        collision.actionTriggerEnter += thing => Rules.Of(Kind.Pet).Follow(this, thing);
        animator.PlayAnimation(idle, 0, true, 1).Forget();
    }

    public void Lose()
    {
        // Several things may touch him, but his death is told only once.
        if (isDie) return;
        isDie = true;
        animator.PlayAnimation(lose, 0, false, 1).Forget();
        ActionDie?.Invoke();
        dieEvent.Alive()?.Raise(ELossReason.Dog, SceneObject);
    }

    /// For a level's wiring.
    public void Win() => Win(null);

    public void Win(Action? pickCompleted)
    {
        Tween.StopAll(Transform);
        animator.PlayAnimation(win1, 0, false, 1).OnCompleted(() =>
        {
            pickCompleted?.Invoke();
            // The mirrored scale also gives the direction below, so it must be turned before the
            // walk starts.
            Transform.LocalScale *= new Vector3(-1, 1, 1);
            animator.PlayAnimation(walk, 0, true, 1).Forget();
            var way = CommonUtil.GetScreenSizeInWorld().X;
            // One screen width at steady speed: 20 units at speed 5 take 4 seconds.
            Tween.PositionX(Transform, Transform.Position.X + MathF.Sign(Transform.LocalScale.X) * way, (way / speed, Ease.Linear));
        });
    }
}
