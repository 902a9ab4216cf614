using System.Runtime.CompilerServices;

namespace Lavafall.Engine;

public enum ContentStatus { Loading, Succeeded, Failed }

/// Something that is being loaded. Await it, or ask it in each frame. A template comes with all its pictures ready, so
/// that nothing stumbles when it is shown.
public sealed class ContentHandle<T> where T : EngineObject
{
    readonly string name;
    readonly Action<string> release;
    readonly TaskCompletionSource<T> loading = new();
    bool isReleased;

    internal ContentHandle(string name, Func<string, T> load, Action<string> release, bool atOnce = false)
    {
        this.name = name;
        this.release = release;
        if (atOnce) Load(load, atOnce).Forget();
        else Runtime.Current.RunOnMainThread(() => Load(load, atOnce).Forget());
    }

    public ContentStatus Status { get; private set; }
    public bool IsDone => Status != ContentStatus.Loading;

    /// Null until it has been loaded, and after its release.
    public T? Result { get; private set; }
    public Exception? Error { get; private set; }

    /// The result, or the error as an exception.
    public TaskAwaiter<T> GetAwaiter()
    {
        if (!IsDone) Runtime.Current.Tasks.Demand();
        return loading.Task.GetAwaiter();
    }

    /// Gives the template free; copies of it live on. Shared assets stay until the game ends.
    public void Release()
    {
        if (isReleased) return;
        isReleased = true;
        if (Result is null) return;          // what is still on its way goes when it arrives
        Result = null;
        release(name);
    }

    async Task Load(Func<string, T> load, bool atOnce)
    {
        try
        {
            var made = load(name);
            if (made is SceneObject template) await Preparation.Of(template, atOnce);
            if (isReleased) release(name);
            else Result = made;
            Status = ContentStatus.Succeeded;
            loading.SetResult(made);
        }
        catch (Exception failure)
        {
            Error = failure;
            Status = ContentStatus.Failed;
            loading.SetException(failure);
            _ = loading.Task.Exception;      // whoever only asks for Error has seen it
        }
    }
}
