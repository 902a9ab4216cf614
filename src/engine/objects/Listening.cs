namespace Lavafall.Engine;

/// Something that can be listened to: a channel, a variable, a moment of a level.
public interface IListenable<TCall> where TCall : Delegate
{
    void Add(TCall listener);
    void Remove(TCall listener);
}

/// What one component listens to, so that nothing calls it any more when it is off or gone.
sealed class Listening
{
    readonly List<(Action End, bool IsWhileEnabled)> running = [];

    internal void Begin<TCall>(IListenable<TCall> source, TCall listener, bool isWhileEnabled) where TCall : Delegate
    {
        source.Add(listener);
        running.Add((() => source.Remove(listener), isWhileEnabled));
    }

    internal void End(bool onlyWhileEnabled)
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            if (onlyWhileEnabled && !running[i].IsWhileEnabled) continue;
            running[i].End();
            running.RemoveAt(i);
        }
    }
}
