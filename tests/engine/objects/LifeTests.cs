/*
 * Checks which component hooks come, and in what order, while objects are created, switched,
 * copied, moved and destroyed. Teller writes its hooks into the static list told, as object name
 * and hook; answer lets a test act from within a chosen hook. Tests build objects inside a
 * TestRuntime, run frames and compare the list, often through Told(), which also empties it. Both
 * statics outlive a test, so the constructor resets them for each new one.
 */
namespace Lavafall.Engine.Tests.Objects;

public class LifeTests
{
    static readonly List<string> told = [];

    /// What something does in one of its hooks: "a created" and the like.
    static (string Hook, Action<SceneObject> Do) answer;

    class Teller : Component
    {
        void Tell(string what)
        {
            told.Add($"{Name} {what}");
            // The line goes in first, so whatever the answer sets off is listed after it. The
            // answer stays in place and runs again whenever the same line comes up.
            if (answer.Hook == told[^1]) answer.Do(SceneObject);
        }

        protected internal override void OnCreated() => Tell("created");
        protected internal override void OnEnabled() => Tell("enabled");
        protected internal override void OnStarted() => Tell("started");
        protected internal override void FixedTick() => Tell("fixed");
        protected internal override void Tick() => Tell("frame");
        protected internal override void LateTick() => Tell("late");
        protected internal override void OnDisabled() => Tell("disabled");
        protected internal override void OnDestroyed() => Tell("destroyed");
    }

    sealed class Dooming : Component
    {
        internal SceneObject? Victim;
        /// <summary>
        /// The ?. looks only at the reference, not at the overloaded ==, so a victim already
        /// destroyed is told to go again in each later frame.
        /// </summary>
        protected internal override void Tick() => Victim?.Destroy();
    }

    sealed class Broken : Component
    {
        protected internal override void Tick() => throw new InvalidOperationException("no");
    }

    static string[] Told()
    {
        string[] all = [.. told];
        told.Clear();
        return all;
    }

    public LifeTests()
    {
        told.Clear();
        answer = default;
    }

    /// An active parent with three children that tell of themselves.
    static SceneObject Family()
    {
        var parent = new SceneObject("parent");
        // Switched off before the children join, so the tellers stay silent until a test switches
        // the parent on; then all three wake in one walk.
        parent.SetActive(false);
        foreach (var name in new[] { "a", "b", "c" }) new SceneObject(name, parent.Transform).AddComponent<Teller>();
        return parent;
    }

    [Fact]
    public void Hooks_come_in_order()
    {
        using var game = new TestRuntime();
        var node = new SceneObject("a");
        node.AddComponent<Teller>();
        game.Frames(1);
        node.Destroy();
        Assert.Equal(["a created", "a enabled", "a started", "a fixed", "a frame", "a late"], Told());
        // Destroy() only marks the object: it lives through one more whole frame and is taken down
        // at its end. After that == null holds, although the variable still refers to it.
        Assert.False(node == null);
        game.Frames(1);
        Assert.Equal(["a fixed", "a frame", "a late", "a disabled", "a destroyed"], Told());
        Assert.True(node == null);
    }

    [Fact]
    public void A_copy_is_created_as_a_whole_before_anything_is_enabled_or_started()
    {
        using var game = new TestRuntime();
        var original = new SceneObject("a");
        original.SetActive(false);
        // The child gets its teller before the original does, yet the hooks of the copy come
        // parent first.
        new SceneObject("b", original.Transform).AddComponent<Teller>();
        original.AddComponent<Teller>();
        var copy = original.Copy();
        Assert.Empty(Told());
        copy.SetActive(true);
        game.Frames(1);
        Assert.Equal(["a(Clone) created", "b created", "a(Clone) enabled", "b enabled", "a(Clone) started", "b started"],
            Told()[..6]);
    }

    [Fact]
    public void An_object_doomed_before_its_start_never_starts()
    {
        using var game = new TestRuntime();
        var node = new SceneObject("a");
        node.AddComponent<Teller>();
        node.Destroy();
        game.Frames(2);
        Assert.Equal(["a created", "a enabled", "a disabled", "a destroyed"], Told());
    }

    [Fact]
    public void A_child_switched_off_before_its_start_is_started_at_its_first_activation()
    {
        using var game = new TestRuntime();
        var parent = new SceneObject("p");
        var child = new SceneObject("c", parent.Transform);
        child.AddComponent<Teller>();
        child.SetActive(false);
        game.Frames(2);
        Assert.Equal(["c created", "c enabled", "c disabled"], Told());
        child.SetActive(true);
        game.Frames(1);
        Assert.Equal(["c enabled", "c started", "c fixed", "c frame", "c late"], Told());
    }

    [Theory]
    [InlineData("a created", "b created, c created, b enabled, c enabled")]
    [InlineData("a enabled", "b created, c created, b enabled, c enabled")]
    [InlineData("a disabled", "b created, c created, b enabled, c enabled, b disabled, c disabled")]
    public void An_object_that_leaves_in_its_hook_takes_nothing_from_its_siblings(string hook, string expected)
    {
        using var game = new TestRuntime();
        foreach (var leave in (Action<SceneObject>[])[one => one.DestroyNow(), one => one.Transform.Parent = null])
        {
            // When a leaves, b moves from index 1 to 0; a walk that simply went on to index 1
            // would pass over b.
            answer = (hook, leave);
            var parent = Family();
            parent.SetActive(true);
            if (hook == "a disabled") parent.SetActive(false);
            // Lines beginning with 'a' are a's own. Only those of b and c are compared, and they
            // must be the same for both ways of leaving.
            Assert.Equal(expected, string.Join(", ", Array.FindAll(Told(), line => line[0] != 'a')));
        }
    }

    [Fact]
    public void What_is_below_a_doomed_object_never_starts()
    {
        using var game = new TestRuntime();
        var parent = Family();
        // Destroy() leaves b and c alive for now, so before their start it has to count that an
        // object above them is doomed.
        answer = ("a started", _ => parent.Destroy());
        parent.SetActive(true);
        game.Frames(2);
        Assert.DoesNotContain("b started", told);
    }

    [Fact]
    public void An_object_may_restart_itself_in_its_step()
    {
        using var game = new TestRuntime();
        new SceneObject("a").AddComponent<Teller>();
        answer = ("a frame", one =>
        {
            one.SetActive(false);
            // If switching on again made the step run anew in the same frame, this would go round
            // forever. At 100 lines the object stays off, so the test fails instead of hanging;
            // three proper frames stay well below that.
            one.SetActive(told.Count < 100);
        });
        game.Frames(3);
        Assert.Equal(3, Told().Count(line => line == "a frame"));
    }

    [Fact]
    public void Destroying_during_a_frame_lets_the_frame_finish()
    {
        using var game = new TestRuntime();
        var killer = new SceneObject("k").AddComponent<Dooming>();
        killer.Victim = new SceneObject("v");
        killer.Victim.AddComponent<Teller>();
        game.Frames(1);
        // The last three lines are late, disabled and destroyed: the victim finishes the frame in
        // which it is doomed.
        Assert.Equal("v late", Told()[^3]);
        Assert.True(killer.Victim == null);
        // Alive() turns a destroyed object into a true null, which ?. and ?? can see.
        Assert.Null(killer.Victim.Alive());
        game.Frames(2);
        Assert.Empty(Told());
    }

    [Fact]
    public void Last_hooks_find_everything_still_there_and_after_them_nothing()
    {
        using var game = new TestRuntime();
        var parent = new SceneObject("parent");
        parent.AddComponent<Teller>();
        new SceneObject("a", parent.Transform).AddComponent<Teller>();
        var found = false;
        answer = ("a destroyed", one => found = one.Transform.Parent != null && parent.GetComponent<Teller>() != null);
        parent.DestroyNow();
        Assert.True(found);
        // Each component is an object, so even the widest search must find nothing.
        Assert.Null(parent.GetComponent<IDisposable>() ?? parent.GetComponent<object>());
        Assert.Throws<InvalidOperationException>(() => parent.Copy());
    }

    [Fact]
    public void What_moves_below_a_dying_object_dies_with_it()
    {
        using var game = new TestRuntime();
        var parent = Family();
        parent.SetActive(true);
        var late = new SceneObject("late");
        late.AddComponent<Teller>();
        // Here late joins the tree when its destruction is already under way.
        answer = ("c destroyed", _ => late.Transform.Parent = parent.Transform.Find("a"));
        parent.DestroyNow();
        Assert.Equal("late destroyed", told[^1]);
        Assert.True(late == null);
    }

    [Fact]
    public void A_dying_object_is_not_kept()
    {
        using var game = new TestRuntime();
        answer = ("b destroyed", game.Runtime.Scenes.KeepForever);
        var parent = Family();
        parent.SetActive(true);
        parent.DestroyNow();
        // Each object has a Transform, so an empty result means that no object is left, b
        // included.
        Assert.Empty(game.Runtime.Scenes.FindAll<Transform>(includeInactive: true));
    }

    [Fact]
    public void A_transform_is_not_destroyed_without_its_object()
    {
        using var game = new TestRuntime();
        var node = new SceneObject("a");
        Assert.Throws<InvalidOperationException>(node.Transform.Destroy);
        Assert.Throws<InvalidOperationException>(node.Transform.DestroyNow);
        // Frames pass to show that the refused Destroy() left nothing pending.
        game.Frames(2);
        Assert.False(node.Transform == null);
    }

    sealed class Overloading : Component
    {
        internal int Steps;
        protected internal override void Tick() => Tick(1);
        void Tick(int steps) => Steps += steps;
    }

    [Fact]
    public void An_overload_of_a_hook_is_no_hook()
    {
        using var game = new TestRuntime();
        var node = new SceneObject("a").AddComponent<Overloading>();
        game.Frames(2);
        // Tick() adds one step a frame; if the runtime called Tick(int) as well, the sum would not
        // be 2.
        Assert.Equal(2, node.Steps);
    }

    [Fact]
    public void A_failing_step_stops_nobody_else_and_is_told_once_a_second()
    {
        using var game = new TestRuntime();
        new SceneObject("bad").AddComponent<Broken>();
        new SceneObject("good").AddComponent<Teller>();
        game.Run(1.5f);
        // 1.5 seconds at 60 frames a second are 90 steps. The bad object throws in each of its
        // own, but is reported only at the start and again after one second, which makes 2 errors.
        Assert.Equal(90, Told().Count(line => line == "good frame"));
        Assert.Equal(2, game.Errors.Count);
        Assert.Contains("bad", game.Errors[0]);
    }

    [Fact]
    public void The_end_of_the_game_takes_everything_down()
    {
        SceneObject node;
        using (new TestRuntime())
        {
            node = new SceneObject("a");
            node.AddComponent<Teller>();
        }
        Assert.True(node == null);
        Assert.Equal("a destroyed", told[^1]);
        using var next = new TestRuntime();
        // Nothing of the ended runtime may show up in the next one.
        Assert.Empty(next.Runtime.Scenes.FindAll<Teller>(includeInactive: true));
    }
}

static class Counting
{
    internal static int Count<T>(this T[] items, Predicate<T> match) => Array.FindAll(items, match).Length;
}
