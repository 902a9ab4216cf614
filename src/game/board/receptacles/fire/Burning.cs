namespace Lavafall;

/// How a match box burns away: it turns over and shrinks to nothing.
static class Burning
{
    internal static void BurnAway(this Ball box, float seconds, Action then)
    {
        box.Rig.Simulated = false;
        Tween.Rotation(box.Transform, new(0, 0, box.Transform.Turn - 180), seconds);
        Tween.Scale(box.Transform, 0, seconds).OnComplete(() =>
        {
            if (!box.SceneObject.ActiveInHierarchy) return;        // the player has left the board
            box.SceneObject.SetActive(false);
            then();
        });
    }
}
