/*
 * Drives a PopupContainer through pushes and pops and checks what a player or a screen's hooks
 * would notice: the order of steps, the input lock, what is left after a failure, and which
 * templates are kept. The tests share the set-up of ScreenGame, whose Push stacks popups without
 * animation and empties the step log; Popups.Push is called directly where the move itself is
 * under test. A move hands back a handle and goes on over later frames, so the game has to run
 * before the outcome is read, and failures inside a move are found in the handle's Exception.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Framework.Tests.Interface;

public sealed class PopupTests : IDisposable
{
    readonly ScreenGame screens = new();
    TestGame Game => screens.Game;
    PopupContainer Popups => screens.Popups;

    public void Dispose() => screens.Dispose();

    [Fact]
    public void Steps_come_in_order()
    {
        Popups.Push<NotingPopup>("a", true);
        Game.Run(0.5f);
        // Steps empties the log as it reads it, so each of these strings holds just what happened
        // since the one before.
        Assert.Equal("a.Initialize a.WillPushEnter a.DidPushEnter", screens.Steps());
        Popups.Push<NotingPopup>("b", true);
        Game.Run(0.5f);
        Assert.Equal("b.Initialize a.WillPushExit b.WillPushEnter a.DidPushExit b.DidPushEnter", screens.Steps());
        var top = Popups.Popups[Popups.OrderedPopupIds[1]];
        PopupHelper.Close(top.Transform);
        Game.Run(0.5f);
        // Cleanup comes after both Did steps, so the screen below has already arrived when the
        // closed popup is cleaned up.
        Assert.Equal("b.WillPopExit a.WillPopEnter b.DidPopExit a.DidPopEnter b.Cleanup", screens.Steps());
        Assert.True(top == null);
        Assert.Equal(2, Popups.Transform.ChildCount);        // the first popup and its backdrop
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Everything_is_locked_until_the_last_transition_ends()
    {
        Popups.Push("a", true);
        Game.Frames(3);
        // The page starts three frames after the popup and so ends later. The lock must span both
        // transitions, though they belong to different containers.
        screens.Pages.Push("b", true);
        Assert.True(screens.IsLocked);
        while (Popups.IsInTransition) Game.Frames();
        Assert.True(screens.IsLocked);
        while (screens.Pages.IsInTransition) Game.Frames();
        Game.Frames(2);
        Assert.False(screens.IsLocked);
    }

    [Fact]
    public void A_touch_meant_for_the_board_presses_no_button_that_has_just_come_there()
    {
        var (player, place, clicks) = (new GameDriver(Game.Runtime), new Vector2(540, 960), 0);
        player.Run(1);
        player.TapScreen(place);
        Popups.Push("question", true);
        player.Run(0.5f);
        player.Find<UIButton>().OnClick.Add(() => clicks++);
        // The transition takes 0.1 s and half a second has passed, so the popup is fully open by
        // now. The tap must still be swallowed, because it follows so soon on the one aimed at
        // what lay there before. After another second the same tap counts.
        player.TapScreen(place);
        Assert.Equal(0, clicks);
        player.Run(1);
        player.TapScreen(place);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_tap_that_begins_while_the_popup_still_grows_and_ends_after_it_counts()
    {
        var (player, place, clicks) = (new GameDriver(Game.Runtime), new Vector2(540, 960), 0);
        player.Run(1);
        Popups.Push("question", true);
        Game.Frames(4);
        player.Find<UIButton>().OnClick.Add(() => clicks++);
        // The press has to fall inside the 0.1 s transition, which the lock checked below
        // confirms. The release waits until the lock is gone, so the click depends on a press that
        // was made under the lock.
        Game.Runtime.InputQueue.Press(place);
        Game.Frames();
        Assert.True(screens.IsLocked);
        while (screens.IsLocked) Game.Frames();
        Game.Runtime.InputQueue.Release(place);
        Game.Frames(2);
        Assert.Equal(1, clicks);
    }

    /// Whatever goes wrong, the player can go on, and nothing half-made stays.
    [Theory]
    [InlineData("no template", "There is no template \"nowhere\"")]
    [InlineData("id is taken", "is on the stack already")]
    [InlineData("load callback fails", "no data")]
    [InlineData("wrong kind", "InvalidCast")]
    [InlineData("listener fails", "no data")]
    public void A_failed_push_leaves_nothing_behind(string fault, string message)
    {
        screens.Push("a");
        // The count is taken with popup a and its backdrop in place, so a leftover screen or
        // backdrop of the failed push would show as a difference.
        var children = Popups.Transform.ChildCount;
        // The receiver is added after a has been pushed, or that push would fail too. This case
        // then takes the default arm below, an ordinary push of b.
        if (fault == "listener fails")
            Popups.AddCallbackReceiver(onBeforePush: static _ => throw new FormatException("no data"));
        var push = fault switch
        {
            "no template" => Popups.Push("nowhere", true),
            "id is taken" => Popups.Push("b", true, "a"),
            "load callback fails" => Popups.Push("b", true, onLoad: (_, _) => throw new FormatException("no data")),
            "wrong kind" => Popups.Push(typeof(Page), "b", true),
            _ => Popups.Push("b", true),
        };
        Game.Run(0.5f);
        // ToString includes the type name of the exception, which is what "InvalidCast" matches;
        // the other cases match message text.
        Assert.Contains(message, push.Exception!.ToString());
        Assert.Equal((false, false, children), (Popups.IsInTransition, screens.IsLocked, Popups.Transform.ChildCount));
        Assert.Equal(["a"], Popups.OrderedPopupIds);
    }

    /// It lives until its last steps are done, and may ask again.
    [Fact]
    public void A_popup_that_has_closed_closes_no_other()
    {
        screens.Push("a");
        screens.Push("b");
        var top = Popups.Popups["b"];
        // The variable starts with the handle of the pop, which is not null. Assert.Null therefore
        // also proves that the hook ran and that Close, asked again by a popup already leaving,
        // returned nothing instead of closing a.
        var again = Popups.Pop(true);
        top.AddLifecycleEvent(onDidPopExit: () => again = PopupHelper.Close(top.Transform));
        Game.Run(0.5f);
        Assert.Null(again);
        Assert.Equal(["a"], Popups.OrderedPopupIds);
    }

    [Fact]
    public void A_popup_goes_even_when_its_last_steps_fail()
    {
        screens.Push("a");
        Popups.Popups["a"].AddLifecycleEvent(onDidPopExit: static () => throw new FormatException("too late"));
        Popups.Pop(true);
        Game.Run(0.5f);
        // Zero children means that the backdrop went with the popup, although the hook threw.
        Assert.Equal((0, false), (Popups.Transform.ChildCount, screens.IsLocked));
    }

    [Fact]
    public void A_failing_hook_does_not_keep_the_other_screen_from_arriving()
    {
        screens.Push("a", "b");
        var (below, top) = (Popups.Popups["a"], Popups.Popups["b"]);
        top.AddLifecycleEvent(onDidPopExit: static () => throw new FormatException("too late"));
        Popups.Pop(false);
        Game.Frames(5);
        // The hook of b throws before a's DidPopEnter is due, so this step shows that the failure
        // of one screen is kept apart from the other.
        Assert.Contains("a.DidPopEnter", screens.Steps());
        Assert.False(below.IsTransitioning);
    }

    [Fact]
    public void Whoever_hears_of_a_failed_push_may_try_again()
    {
        AsyncProcessHandle? second = null;
        // The container must have left its transition before it tells of the failure, or this push
        // would be refused as coming during another. If the handler did not run, second would stay
        // null and the test would fail.
        Popups.Push("nowhere", true).OnTerminate += () => second = Popups.Push("a", false, "a");
        Game.Frames(5);
        Assert.False(second!.HasError);
        Assert.Equal(["a"], Popups.OrderedPopupIds);
    }

    [Fact]
    public void A_container_that_goes_in_the_middle_unlocks_the_others()
    {
        Popups.Push("a", true);
        Game.Frames(5);
        Assert.True(Popups.IsInTransition && screens.IsLocked);
        // The popup is halfway in and holds the lock. Destroying its container must release the
        // pages at once, without waiting for a frame, since nobody is left to finish the
        // transition.
        Popups.SceneObject.DestroyNow();
        Assert.True(screens.Pages.Interactable);
        Game.Run(0.5f);
        Assert.True(screens.Pages.Interactable);
        Assert.Empty(PopupContainer.Instances);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Impossible_moves_are_refused()
    {
        var empty = Popups.Pop(false);
        var push = Popups.Push("a", true, "a");
        // The first push is still running here, so this one is refused through its handle and the
        // first goes on undisturbed.
        var second = Popups.Push("b", true);
        Game.Run(0.5f);
        Assert.Equal("Cannot transition because the popup count is less than the pop count.", empty.Exception!.Message);
        Assert.Equal("Cannot transition because the screen is already in transition.", second.Exception!.Message);
        Assert.False(push.HasError);
        Assert.Equal(["a"], Popups.OrderedPopupIds);
        // An unknown id is thrown by Pop itself, unlike the two refusals above, which arrive in a
        // handle.
        Assert.Equal("The popup with id 'x' is not found.",
            Assert.ThrowsAny<Exception>(() => Popups.Pop(false, "x")).Message);
    }

    [Fact]
    public void Several_popups_leave_together()
    {
        screens.Push("a", "b", "c");
        var (lower, top) = (Popups.Popups["b"], Popups.Popups["c"]);
        // The id names the popup to stop at, which stays: with a, b and c on the stack, c and b
        // leave.
        Popups.Pop(true, "a");
        Game.Frames(4);
        // The exit fades from 1 to the 0.5 of the quick animation, so a value in between after
        // four frames shows that both popups are moving, not just the top one.
        Assert.All([lower, top], static popup => Assert.InRange(popup.GetComponent<CanvasGroup>()!.Alpha, 0.5f, 0.99f));
        Game.Run(0.5f);
        // The popup in between gets no steps at all, not even Cleanup; the top one and the one
        // uncovered speak for the move.
        Assert.Equal("c.WillPopExit a.WillPopEnter c.DidPopExit a.DidPopEnter c.Cleanup", screens.Steps());
        Assert.True(lower == null && top == null);
        Assert.Equal(["a"], Popups.OrderedPopupIds);
    }

    [Fact]
    public void Hooks_are_initialized_in_turn_but_enter_together()
    {
        var first = new TaskCompletionSource();
        var calls = new List<string>();
        Popups.Push("a", false, onLoad: (_, popup) =>
        {
            // The lower priority number goes first, so "1" must finish before "2" is even called.
            popup.AddLifecycleEvent(initialize: () => Wait("1"), onWillPushEnter: () => Wait("enter 1"), priority: -1);
            popup.AddLifecycleEvent(initialize: () => Wait("2"), onWillPushEnter: () => Wait("enter 2"));
        });
        Game.Frames(5);
        Assert.Equal(["1"], calls);
        Go();
        Assert.Equal(["1", "2"], calls);
        Go();
        // One Go was enough for both enter hooks to be called, so the second does not wait for the
        // first. The next Go frees both, since they hold the same task.
        Assert.Equal(["1", "2", "enter 1", "enter 2"], calls);
        Assert.True(Popups.IsInTransition);
        Go();
        Assert.False(Popups.IsInTransition);

        Task Wait(string call)
        {
            calls.Add(call);
            return first.Task;
        }

        void Go()
        {
            // The new task is in place before the old one completes. Completing it may call the
            // next hook straight away, and Wait would otherwise hand that hook a task already
            // done.
            var done = first;
            first = new();
            done.SetResult();
            Game.Frames(5);
        }
    }

    [Fact]
    public void Preloaded_templates_are_kept()
    {
        Popups.Preload("a");
        Game.Frames(3);
        var twice = Popups.Preload("a");
        // The string is not interpolated: the dollar sign is part of the key.
        Assert.Equal("The resource with key \"$a\" has already been preloaded.", twice.Exception!.Message);
        Assert.True(Popups.IsPreloaded("a"));
        var template = Content.Template("a");
        screens.Push("a");
        Popups.Pop(false);
        Game.Frames(5);
        // Popping the last popup made from it must not drop the template, because the preload
        // still holds it. Once that is released, asking again loads a new one.
        Assert.Same(template, Content.Template("a"));
        Popups.ReleasePreloaded("a");
        Assert.False(Popups.IsPreloadRequested("a"));
        Assert.NotSame(template, Content.Template("a"));
    }
}
