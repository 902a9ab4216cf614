/*
 * Stops the bag's fall, turns it upright and swells it, then shrinks it back while it flies to the
 * given position and calls onDone there. A new call or switching off stops all running tweens.
 */
namespace Lavafall;

/// A bag of treasure that swells up and flies to the one who has won it.
public sealed class Bag : Target
{
    [Designer] float speedMove = 5;

    readonly List<Tween> tweens = [];
    Vector3 scaleDefault = Vector3.One;

    public void Applly(Vector3 position, Action? onDone)
    {
        StopAll();
        Rig.FixedRotation = true;
        Rig.Velocity = Vector2.Zero;
        tweens.Add(Tween.Rotation(Transform, Vector3.Zero, (0.5f, Ease.OutBack)));
        // Measured from the size kept at creation, so repeated calls don't add up.
        tweens.Add(Tween.Scale(Transform, scaleDefault * 1.5f, (1, Ease.OutBack)).OnComplete(() =>
        {
            // Shrinking and flight share this time: 10 units at speed 5 take 2 seconds.
            var seconds = Vector3.Distance(Transform.Position, position) / speedMove;
            tweens.Add(Tween.Scale(Transform, scaleDefault, seconds));
            tweens.Add(Tween.Position(Transform, position, seconds).OnComplete(() => onDone?.Invoke()));
        }));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        scaleDefault = Transform.LocalScale;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopAll();
    }

    void StopAll()
    {
        foreach (var tween in tweens) tween.Stop();
        tweens.Clear();
    }
}
