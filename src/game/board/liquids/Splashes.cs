namespace Lavafall;

/// A splash is not yet a pour, and a crumb no block of ice: whoever or whatever has this bears single drops and pieces, and only
/// several within a moment are too much.
sealed class Splashes
{
    readonly Queue<float> touches = new();

    /// One more has come. A late one spoils no right solution.
    internal bool Bear(LavaCollision drop, int deadly, float moment)
    {
        if (!drop.SceneObject.ActiveSelf) return true;         // it went out a moment ago, and is told of by another collider
        if (!Bear(deadly, moment)) return false;
        drop.GoOut();
        return true;
    }

    internal bool Bear(int deadly, float moment)
    {
        while (touches.Count > 0 && touches.Peek() < Time.Now - moment) touches.Dequeue();
        touches.Enqueue(Time.Now);
        return touches.Count < deadly;
    }
}
