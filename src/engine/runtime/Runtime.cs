using Lavafall.Engine.Drawing;
using Lavafall.Engine.Lettering;
using Lavafall.Engine.Sound;

namespace Lavafall.Engine;

/// One running game: its clock, scenes, routines, tweens, physics, input and picture. There is one in a process.
public sealed class Runtime : IDisposable
{
    static Runtime? current;
    readonly int mainThread = Environment.CurrentManagedThreadId;
    readonly Action frame;
    float frameSeconds;
    bool quitting;

    public Runtime(RuntimeOptions options)
    {
        if (current != null)
            throw new InvalidOperationException("A game is already running in this process; end it (Dispose) first.");
        frame = RunFrame;
        Options = options;
        Dice.Seed(options.Seed);
        Tasks = new(Clock);
        Routines = new(Clock);
        Destruction = new(Clock);
        Tweens = new(Clock);
        Scenes = new();
        art = new(() => new(Path.Combine(options.ContentFolder, "art"), bakery: options.Bakery));
        // Beside the opening of the window.
        var content = Task.Run(() => new ContentStore(options.ContentFolder, () => Art, options.FirstContent));
        Task[] warmUps = options.Picture == PictureMode.None
            ? []
            : [Task.Run(() => Art.Prepare(options.FirstPictures)), Task.Run(Painters.Compile)];

        Picture = new(options);
        try { Content = content.GetAwaiter().GetResult(); }
        catch
        {
            Picture.Dispose();
            throw;
        }
        // Only now: what else a start that failed was preparing must not be heard in the next game.
        foreach (var warmUp in warmUps) warmUp.Forget();
        Physics = new(Content.Gravity, options.Seed);
        Input = new();
        Canvases = new();
        Mixer = options.Picture == PictureMode.Window ? SoundMixer.Open() : SoundMixer.Silent();
        current = this;              // only now: what fails before leaves no half a game behind
        if (Mixer.Problem != null) Log.Warning($"There will be no sound: {Mixer.Problem}");
    }

    public static Runtime Current =>
        current ?? throw new InvalidOperationException("No game is running; make a Runtime before using the engine.");
    public static bool IsRunning => current != null;

    public RuntimeOptions Options { get; }
    public Clock Clock { get; } = new();
    public Scenes Scenes { get; }
    public Routines Routines { get; }
    public bool InFixedStep { get; private set; }
    public bool IsMainThread => Environment.CurrentManagedThreadId == mainThread;
    public bool HasFocus { get; private set; } = true;

    /// Set by `Quit`: whoever drives the frames stops and disposes the game.
    public bool WantsToQuit { get; private set; }

    internal Steps Steps { get; } = new();
    internal MainThreadTasks Tasks { get; }
    internal Destruction Destruction { get; }
    internal Tweens Tweens { get; }
    internal ContentStore Content { get; }
    internal PhysicsScene Physics { get; }
    internal PointerInput Input { get; }

    /// Where the window, or a test in its place, puts what the player does.
    public InputQueue InputQueue => Input.Queue;
    internal Canvases Canvases { get; }
    internal Picture Picture { get; }

    /// All pictures by name. Also without a window: how large things are is told by their drawings.
    internal ArtLibrary Art => art.Value;
    readonly Lazy<ArtLibrary> art;

    internal Fonts Fonts => fonts ??= new(Path.Combine(Options.ContentFolder, "fonts"));
    Fonts? fonts;

    /// Only a game in a window is heard.
    internal SoundMixer Mixer { get; }
    internal SoundLibrary Sounds => sounds ??= new(Path.Combine(Options.ContentFolder, "audio"));
    SoundLibrary? sounds;

    public event Action<bool>? FocusChanged;
    public event Action<bool>? PauseChanged;
    public event Action? Quitting;

    /// After all components have had that step.
    public event Action? Ticked, FixedTicked, LateTicked;

    /// One frame of the game, in the order that everything relies on.
    public void Frame(float seconds)
    {
        frameSeconds = seconds;
        AsGame(frame);
    }

    void RunFrame()
    {
        var fixedSteps = Clock.Advance(frameSeconds);
        Input.Deliver();
        for (var i = 0; i < fixedSteps; i++) FixedStep();
        Steps.RunFrame();
        Listeners.Call(Ticked);
        Routines.Run(FrameMoment.Frame);
        Tweens.Run();
        Tasks.Run();
        Steps.RunLate();
        Listeners.Call(LateTicked);
        Destruction.Run();
        Canvases.Arrange();
        Mixer.Step(Clock.UnscaledDelta);
        Picture.Draw();
        Routines.Run(FrameMoment.EndOfFrame);
    }

    /// Does something as the game's own code, between frames: what it awaits goes on inside the frames.
    public void AsGame(Action work)
    {
        var before = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Tasks);
        try { work(); }
        finally { SynchronizationContext.SetSynchronizationContext(before); }
    }

    /// From any thread: done in this frame or the next, after the steps of all components.
    public void RunOnMainThread(Action work) => Tasks.Post(static work => ((Action)work!)(), work);

    void FixedStep()
    {
        InFixedStep = true;
        Steps.RunFixed();
        Listeners.Call(FixedTicked);
        Physics.Step();
        Routines.Run(FrameMoment.AfterFixedStep);
        InFixedStep = false;
    }

    public void SetFocus(bool focused)
    {
        if (HasFocus == focused) return;
        HasFocus = focused;
        AsGame(() => Listeners.Call(FocusChanged, focused));
    }

    /// The player has put the game away, as by minimising its window: it stands still and is silent until he is back.
    public void SetPaused(bool paused)
    {
        if (paused == (pause != null)) return;
        pause?.Dispose();
        pause = paused ? Standstill.Begin() : null;
        AsGame(() => Listeners.Call(PauseChanged, paused));
    }
    IDisposable? pause;

    /// Asks for the end; the current frame is finished first.
    public void Quit() => WantsToQuit = true;

    /// The moment at which progress is saved, also when the window lost its focus before: the game went on behind
    /// other windows.
    internal void LeaveForGood() => Listeners.Call(FocusChanged, HasFocus = false);

    /// Ends the game: progress is saved on the loss of focus, then everything is taken down.
    public void Dispose()
    {
        if (quitting) return;
        quitting = true;
        AsGame(LeaveForGood);
        Listeners.Call(Quitting);
        Scenes.UnloadAll();
        StaleSubscribers = FindStaleSubscribers();
        Content.UnloadAll();
        Mixer.Dispose();
        Picture.Dispose();
        if (art.IsValueCreated) art.Value.Dispose();
        fonts?.Dispose();
        StaticState.Clear();
        current = null;
    }

    /// How many tweens and routines run now. Whoever cleans up after itself leaves as many as before.
    public (int Tweens, int Routines) Running => (Tweens.Count, Routines.Count);

    /// Static events and channels that still call a destroyed object, each as "event -> object.operation".
    /// Tests ask after each restart of a level.
    public List<string> FindStaleSubscribers() => [.. Content.StaleSubscribers(), .. StaticState.StaleSubscribers()];

    /// After the end: events that still call a destroyed object. Tests fail on them.
    public IReadOnlyList<string> StaleSubscribers { get; private set; } = [];
}

public sealed record RuntimeOptions
{
    public required string ContentFolder { get; init; }

    /// Where progress is kept.
    public required string DataFolder { get; init; }
    public int Seed { get; init; }

    /// Templates that will be needed at once, the one for the first picture before the others. They are made while the
    /// window opens.
    public IReadOnlyList<string> FirstContent { get; init; } = [];

    /// Pictures and folders of them, to be opened at the same time.
    public IReadOnlyList<string> FirstPictures { get; init; } = [];

    public string ApplicationId { get; init; } = "com.orvane.lavafall";

    /// The picture of the window in the system's task bar.
    public string ApplicationIcon { get; init; } = "ui/app-icon";
    public string ApplicationVersion { get; init; } = "1.0";
    public string LaunchLink { get; init; } = "";
    public PictureMode Picture { get; init; } = PictureMode.None;

    /// Somebody plays here with his own progress, and wants to be called back when he has gone elsewhere.
    public bool IsPlayersOwn { get; init; }

    /// Bakes the pictures of a first start outside the game; without one the game does it itself.
    public Bakery? Bakery { get; init; }

    /// Where the window was the last time.
    public WindowPlace? Window { get; init; }
}

public enum PictureMode
{
    /// Nothing is drawn; `Screenshot` still works and draws one picture in memory.
    None,
    Memory,
    OffscreenGl,
    Window,
}
