namespace Orvane.SceneFlow;

/// Suggests a collection of unused memory each time that 8 MiB have been taken since the last one, a full one above
/// 128 MiB. The runtime decides whether it is worth while, and collects by itself as always.
public class GCManualControl : GameComponent
{
    const long kCollectAfterAllocating = 8 << 20;
    const long kHighWater = 128 << 20;

    long lastFrameMemory, nextCollectAt;

    internal enum Suggestion { None, Step, Full }

    protected override void Tick()
    {
        var suggestion = Next(GC.GetTotalMemory(forceFullCollection: false));
        if (suggestion == Suggestion.None) return;
        GC.Collect(suggestion == Suggestion.Full ? GC.MaxGeneration : 0, GCCollectionMode.Optimized, blocking: false);
    }

    internal Suggestion Next(long memory)
    {
        if (memory < lastFrameMemory) nextCollectAt = memory + kCollectAfterAllocating;
        lastFrameMemory = memory;
        if (memory < nextCollectAt) return Suggestion.None;
        nextCollectAt = memory + kCollectAfterAllocating;
        return memory > kHighWater ? Suggestion.Full : Suggestion.Step;
    }
}
