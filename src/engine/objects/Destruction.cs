namespace Lavafall.Engine;

/// What is to be destroyed at the end of a frame, in the order in which it was asked for.
sealed class Destruction(Clock clock)
{
    readonly List<(EngineObject Target, double At)> waiting = [];

    internal void Add(EngineObject target, float afterSeconds) => waiting.Add((target, clock.Now + afterSeconds));

    internal void Run()
    {
        var kept = 0;
        for (var i = 0; i < waiting.Count; i++)      // a last hook may doom others: they go in the same round
        {
            var (target, at) = waiting[i];
            if (at > clock.Now + Clock.Tolerance) waiting[kept++] = waiting[i];
            else if (target is SceneObject node) Life.Destroy(node);
            else if (target is Component component) Life.Destroy(component);
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }
}
