/*
 * The blades already cut in flight. On arrival one leash picture fades into the other, which then
 * fades in half the time; only then do the scissors drop and Complete run, 1.5 seconds after
 * arrival at the default.
 */
namespace Lavafall;

/// Scissors cut a dog's leash.
public sealed class ContainerScissorDogLeash : ScissorsScene
{
    [Designer] SceneObject dogLeash;
    [Designer] SpriteRenderer dogLeaseBeforeRenderer;
    [Designer] SpriteRenderer dogLeaseAfterRenderer;
    [Designer] float fadeDuration = 1;

    protected override void OnCompleteMoveBall(Ball ball)
    {
        Cut(ball);
        Fly(ball, dogLeash, () =>
        {
            Fade(dogLeaseBeforeRenderer, 0, fadeDuration);
            Fade(dogLeaseAfterRenderer, 1, fadeDuration).OnComplete(() =>
                Fade(dogLeaseAfterRenderer, 0, fadeDuration / 2).OnComplete(() =>
                {
                    Drop(ball);
                    Complete();
                }));
        });
    }
}
