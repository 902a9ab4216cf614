/*
 * The scissors reach the tape before they begin to cut. After fadeDuration the tape fades,
 * scissorCutEvent is raised and the two backgrounds cross-fade; Complete comes when that fade
 * ends. With 1 second set, this takes 0.5 + 1 + 1 = 2.5 seconds from the start of the flight.
 */
namespace Lavafall;

/// Scissors cut the tape that seals something, and the background changes.
public sealed class ContainerScissor : ScissorsScene
{
    const float TimeToVanish = 0.3f;

    [Designer] SceneObject sealingTape;
    [Designer] SpriteRenderer backgroundBeforeRenderer;
    [Designer] SpriteRenderer backgroundAfterRenderer;
    [Designer] float fadeDuration = 1;

    /// A tape has been cut.
    public static event Action? scissorCutEvent;

    protected override void OnCompleteMoveBall(Ball ball)
    {
        if (ball.Transform.ChildCount > 0) ball.Transform.Children[0].SceneObject.SetActive(false);      // its glow
        Fly(ball, sealingTape, () =>
        {
            Cut(ball);
            Tween.Delay(fadeDuration, () => Open(ball), this);
        });
    }

    /// He mourns without it.
    protected override void OnLevelLose() => SceneObject.FadeAway();

    void Open(Ball scissors)
    {
        sealingTape.FadeAway();
        scissorCutEvent?.Invoke();
        Fade(backgroundBeforeRenderer, 0, fadeDuration);
        Fade(backgroundAfterRenderer, 1, fadeDuration).OnComplete(() =>
        {
            // Stops the blades only: physics has been off since Cut, so the scissors fade out in
            // place.
            Freeze(scissors);
            if (scissors.SceneObject.GetComponentInChildren<Renderer>() is { } look) Fade(look, 0, TimeToVanish);
            Complete();
        });
    }
}
