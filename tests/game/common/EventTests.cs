/*
 * Checks the event dispatcher and the small helpers of Extension: waiting, moving along a curve
 * and bringing in angles. What is called writes a word into told, so a test compares both which
 * calls came and in what order. The dispatcher is static and shared, while a routine belongs to
 * the component that started it.
 */
using Extension = Orvane.SceneFlow.Extension;

namespace Lavafall.Game.Tests;

public sealed class EventTests : IDisposable
{
    const EventDispatcherName Arrived = EventDispatcherName.OnFinishTransitionLevel;
    readonly TestGame game = new(scene: "loading");
    readonly List<string> told = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Empties told first, so the answer holds only the calls of this one dispatch, in their order.
    /// </summary>
    string Dispatch()
    {
        told.Clear();
        EventDispatcher.Dispatch(Arrived);
        return string.Join(" ", told);
    }

    [Fact]
    public void Who_comes_or_goes_during_a_call_changes_only_the_next_one()
    {
        EventDispatcher.AddListener(Arrived, First);
        EventDispatcher.AddListener(Arrived, Second);
        Assert.Equal("first second", Dispatch());
        // During the first dispatch First took itself out and added another. That call still
        // reached Second and not the newcomer; this one shows both changes.
        Assert.Equal("second late", Dispatch());

        void First()
        {
            told.Add("first");
            EventDispatcher.RemoveListener(Arrived, First);
            EventDispatcher.AddListener(Arrived, () => told.Add("late"));
        }

        void Second() => told.Add("second");
    }

    [Fact]
    public void One_added_twice_is_called_twice_and_removed_once()
    {
        // Removing a listener that was never added must do nothing, and must not be held against
        // the two added next.
        EventDispatcher.RemoveListener(Arrived, Tell);
        EventDispatcher.AddListener(Arrived, Tell);
        EventDispatcher.AddListener(Arrived, Tell);
        Assert.Equal("x x", Dispatch());
        EventDispatcher.RemoveListener(Arrived, Tell);
        Assert.Equal("x", Dispatch());

        void Tell() => told.Add("x");
    }

    [Fact]
    public void A_listener_that_outlives_its_object_is_found()
    {
        var panel = new SceneObject("panel").AddComponent<DummyBehaviour>();
        // The method belongs to the panel's component, so the dispatcher keeps hold of it after
        // its object is destroyed. While the panel lives, it must not be reported.
        EventDispatcher.AddListener(Arrived, panel.DestroyNow);
        Assert.Empty(game.Driver.Game.FindStaleSubscribers());
        panel.SceneObject.DestroyNow();
        Assert.Contains("OnFinishTransitionLevel", Assert.Single(game.Driver.Game.FindStaleSubscribers()),
            StringComparison.Ordinal);
        EventDispatcher.RemoveAllListeners();
    }

    [Fact]
    public void A_wait_ends_with_its_component_and_stands_still_with_the_game()
    {
        var early = new SceneObject("early").AddComponent<DummyBehaviour>();
        var late = new SceneObject("late").AddComponent<DummyBehaviour>();
        early.StartRoutine(Extension.WaitTime(0.5f, () => told.Add("early")));
        late.StartRoutine(Extension.WaitTime(0.5f, () => told.Add("late")));
        game.Driver.Run(0.2f);
        early.SceneObject.SetActive(false);
        // With time stopped, the second that follows doesn't count. Late has waited 0.2 seconds
        // before and gets 0.4 after, which is past its 0.5; early was switched off and never
        // speaks.
        Time.Scale = 0;
        game.Driver.Run(1);
        Assert.Empty(told);
        Time.Scale = 1;
        game.Driver.Run(0.4f);
        Assert.Equal(["late"], told);
    }

    [Fact]
    public void A_thing_moves_along_a_part_of_the_curve()
    {
        var thing = new SceneObject("thing").AddComponent<DummyBehaviour>();
        var (a, b, c) = (Vector3.Zero, new Vector3(0, 10, 0), new Vector3(10, 10, 0));
        // The 0.5 says how far along the curve it goes: it stops at the curve's point for 0.5, not
        // at c, and arrives between the 24th and the 26th frame.
        thing.StartRoutine(thing.Transform.Move3(a, b, c, 0.5f, () => told.Add("there")));
        game.Driver.Run(24 / 60f);
        Assert.Empty(told);
        game.Driver.Run(2 / 60f);
        Assert.Equal(["there"], told);
        Assert.Equal(Extension.QuadraticLerp(a, b, c, 0.5f), thing.Transform.Position);
    }

    /// <summary>
    /// One turn is added or taken off, not more: -400 becomes -40 and stays negative. Exactly 360
    /// is left as it is.
    /// </summary>
    [Theory, InlineData(-30, 330), InlineData(370, 10), InlineData(360, 360), InlineData(-400, -40)]
    public void Angles_are_brought_in_by_one_turn(float angle, float expected) =>
        Assert.Equal(expected, angle.ToAngle());
}
