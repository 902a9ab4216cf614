namespace Lavafall.Engine.Tests;

/// A bare engine without content, picture or sound. `Errors` holds what was logged as an error.
sealed class TestRuntime : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
    internal readonly List<string> Errors = [];
    internal readonly Runtime Runtime;

    internal TestRuntime(string? content = null, PictureMode picture = PictureMode.None)
    {
        Runtime = new Runtime(new RuntimeOptions
            { ContentFolder = content ?? folder, DataFolder = folder, Picture = picture });
        Log.Received += (level, text, _) =>
        {
            if (level == LogLevel.Error) Errors.Add(text);
        };
    }

    /// Whole frames of 1/60 s.
    internal void Frames(int count)
    {
        for (var i = 0; i < count; i++) Runtime.Frame(Clock.FixedStep);
    }

    internal void Run(float seconds) => Frames((int)MathF.Round(seconds * 60));

    public void Dispose()
    {
        Runtime.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
