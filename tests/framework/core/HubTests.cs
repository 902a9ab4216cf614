/*
 * Checks the hub that drives components, callbacks, timers and queued work through a frame.
 * `Ticker` writes each call it gets into the shared list `told`, and the tests compare that list
 * with the expected order after running frames. Others cover failures, focus callbacks, work from
 * other threads, the remembered first start and cached components.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Core;

public class HubTests : IDisposable
{
    /// <summary>
    /// Static so that each `Ticker` can write to it, also those made from a template. It outlives a
    /// test, so the constructor empties it.
    /// </summary>
    static readonly List<string> told = [];
    readonly TestGame game = new(("pair", """
        { "Partner": { "component": "other" }, "Ticker": {}, "children": { "other": { "Ticker": {} } } }
        """));

    public HubTests() => told.Clear();
    public void Dispose() => game.Dispose();

    class Ticker : GameComponent
    {
        internal Action? OnTick;
        internal int RestartsWhenEnabled;

        protected override void OnEnabled()
        {
            Tell("enabled");
            // The count goes down before the switching, because `Enabled = true` calls this method
            // again. With 1, the outer call goes on and the inner one sees 0 and returns.
            if (RestartsWhenEnabled-- <= 0) return;
            Enabled = false;
            Enabled = true;
        }

        protected override void OnStarted() => Tell("started");
        protected override void OnDisabled() => Tell("disabled");
        protected override void FixedTick() => Tell("fixed");
        protected override void LateTick() => Tell("late");
        protected override void Tick()
        {
            Tell("tick");
            OnTick?.Invoke();
        }

        void Tell(string what) => told.Add($"{Name} {what}");
    }

    /// <summary>
    /// Keeps only the ticks and strips the word: "b tick", "c tick", "a tick" become "b c a".
    /// </summary>
    static string Ticks() => string.Join(" ", told.FindAll(line => line.EndsWith("tick"))).Replace(" tick", "");

    [Fact]
    public void Frame_has_one_order()
    {
        var ticker = game.Add<Ticker>("a");
        foreach (var mode in Enum.GetValues<UpdateMode>()) App.Add(mode, () => told.Add($"{mode}"));
        // Both are asked for during the tick and still run in this frame, the timer before the
        // queue and both after the `Frame` callbacks.
        ticker.OnTick = () =>
        {
            App.RunOnMainThread(() => told.Add("queued"));
            App.Delay(0, () => told.Add("timer"));
        };
        game.Frames();
        Assert.Equal(["a enabled", "a started", "a fixed", "FixedStep", "AfterFixedStep", "a tick", "Frame", "timer",
            "queued", "a late", "LateFrame", "EndOfFrame"], told);

        told.Clear();
        ticker.SceneObject.Destroy();
        game.Frames(2);
        Assert.Equal("a disabled", told.FindLast(line => line.StartsWith('a')));
        // `Destroy` takes effect late: the component ticks once more in the first of the two
        // frames and is gone in the second.
        Assert.Single(told, "a tick");
    }

    [Fact]
    public void Ticks_follow_the_order_of_enabling_and_stop_with_the_component()
    {
        var (a, b, c) = (game.Add<Ticker>("a"), game.Add<Ticker>("b"), game.Add<Ticker>("c"));
        // Switching off and on puts `a` behind the others.
        a.Enabled = false;
        a.Enabled = true;
        game.Frames();
        Assert.Equal("b c a", Ticks());

        told.Clear();
        // `c` would be next after `b`, but it is switched off in the middle of the round and must
        // be skipped.
        b.OnTick = () => c.Enabled = false;
        game.Frames();
        Assert.Equal("b a", Ticks());
    }

    [Fact]
    public void Component_that_restarts_itself_when_enabled_ticks_once()
    {
        var ticker = game.Add<Ticker>("a");
        ticker.Enabled = false;
        // Set only now, because `Add` has already enabled the component once. If the restart
        // entered it twice, the result would be "a a".
        ticker.RestartsWhenEnabled = 1;
        ticker.Enabled = true;
        game.Frames();
        Assert.Equal("a", Ticks());
    }

    [Fact]
    public void New_component_ticks_in_the_same_frame_but_starts_first()
    {
        game.Add<Ticker>("a").OnTick = () =>
        {
            // `a` ticks in each frame; this keeps it from adding the two more than once.
            if (told.Contains("b enabled")) return;
            game.Add<Ticker>("b");
            var doomed = game.Add<Ticker>("doomed");
            doomed.SceneObject.Destroy();
        };
        game.Frames();
        // There is no "b fixed", as that part of the frame was over when `b` came. `doomed` is
        // destroyed before its turn, so it never starts.
        Assert.Equal(["b enabled", "b started", "b tick", "b late"], told.FindAll(line => line.StartsWith('b')));
        Assert.Equal(["doomed enabled", "doomed disabled"], told.FindAll(line => line.StartsWith("doomed")));
    }

    [Fact]
    public void One_failure_stops_nobody_else()
    {
        static void Fail() => throw new InvalidOperationException("broken");
        // In each kind of list the failing entry is added before the healthy one, so the healthy
        // one is reached only if the failure is caught singly.
        game.Add<Ticker>("a").OnTick = Fail;
        game.Add<Ticker>("b");
        App.Add(UpdateMode.Frame, Fail);
        App.Add(UpdateMode.Frame, () => told.Add("callback"));
        App.Delay(0, Fail);
        App.Delay(0, () => told.Add("timer"));
        App.RunOnMainThread(Fail);
        App.RunOnMainThread(() => told.Add("queued"));
        App.AddFocusCallback(_ => Fail());
        App.AddFocusCallback(focused => told.Add($"focus {focused}"));
        game.Frames();
        game.Runtime.SetFocus(false);

        Assert.All(["b tick", "callback", "timer", "queued", "focus False"], line => Assert.Contains(line, told));
        Assert.Contains(game.Errors, error => error.Contains("a (Ticker)"));
    }

    [Fact]
    public void Callbacks_may_stand_twice_except_those_of_the_window()
    {
        Action call = () => told.Add("call");
        App.Add(UpdateMode.Frame, call);
        App.Add(UpdateMode.Frame, call);
        game.Frames();
        App.Remove(UpdateMode.Frame, call);
        game.Frames();
        // Two calls in the first frame and one in the second: `Remove` takes away one entry, not
        // both.
        Assert.Equal(3, told.Count);
        Assert.Equal("mode", Assert.Throws<ArgumentOutOfRangeException>(() => App.Add((UpdateMode)5, call)).ParamName);

        told.Clear();
        Action<bool> first = _ => told.Add("first");
        App.AddFocusCallback(first);
        App.AddFocusCallback(_ => told.Add("second"));
        App.AddFocusCallback(first);
        game.Runtime.SetFocus(false);
        // Adding `first` again doesn't double it but moves it to the end.
        Assert.Equal(["second", "first"], told);
    }

    [Fact]
    public void Work_from_other_threads_runs_on_the_main_thread_in_order()
    {
        var main = Environment.CurrentManagedThreadId;
        var number = 1;
        var hand = App.ToMainThread<int>(value => told.Add($"{value} {Environment.CurrentManagedThreadId == main}"));
        var thread = new Thread(() =>
        {
            for (; number <= 3; number++) hand(number);
        });
        thread.Start();
        thread.Join();
        App.RunOnMainThread(() => App.RunOnMainThread(() => told.Add("next frame")));
        // The thread has ended, yet nothing has run: the calls wait for a frame. Each keeps the
        // number it was given, though the loop goes on counting.
        Assert.Empty(told);
        game.Frames();
        Assert.Equal(["1 True", "2 True", "3 True"], told);
        game.Frames();
        // Work queued by queued work waits for the following frame, so it can't hold up the
        // present one for ever.
        Assert.Equal("next frame", told[^1]);
        Assert.Same(App.ToMainThread(null), App.ToMainThread(null));
    }

    [Fact]
    public void First_start_is_remembered()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        // The runs below have their own runtimes, so this one ends first. `Dispose` of the test
        // ends it a second time, which has to be harmless.
        game.Runtime.Dispose();
        var first = new DateTime(2024, 3, 1, 18, 30, 0, DateTimeKind.Local);
        foreach (var now in (DateTime[])[first, first.AddDays(40)])
        {
            using var run = new Runtime(new() { ContentFolder = folder, DataFolder = folder });
            // The clock is set before `App.Init`, which the first start is noted by. Forty days
            // later the same folder must still give the first date.
            Calendar.Now = now;
            App.Init();
            Assert.Equal(first, App.GetAppFirstOpenTimestamp);
        }
        Directory.Delete(folder, recursive: true);
    }

    class Partner : CacheGameComponent<Ticker>
    {
        internal Ticker Found => component;
    }

    [Fact]
    public void Cached_component_is_the_own_one_unless_a_template_names_another()
    {
        var own = game.Add<Ticker>("own");
        Assert.Same(own, own.SceneObject.AddComponent<Partner>().Found);
        Assert.Null(game.Add<Partner>("alone").Found);

        // The template's root has a `Ticker` of its own, but the child named in the template wins.
        Assert.Equal("other", Content.Make("pair").GetComponent<Partner>()!.Found.Name);
    }
}
