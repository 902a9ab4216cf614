/*
 * Adds 45 degrees about X to the key's present angles and calls back when the tween completes.
 */
namespace Lavafall;

/// A key turns in its lock.
static class KeyTurn
{
    const float Duration = 0.4f;
    static readonly Vector3 turn = new(45, 0, 0);

    internal static void Start(Ball key, Action then)
    {
        var angles = key.Transform.LocalEulerAngles;
        Tween.LocalEulerAngles(key.Transform, angles, angles + turn, Duration).OnComplete(then);
    }
}
