/*
 * Checks the channels, the scriptable events by which game objects talk to each other, with
 * listeners bound in JSON as well as callbacks added in code. The fixture defines the channels as
 * assets and two templates, ears and relay, which a test brings to life with Content.Make before
 * it raises a channel. Witness and Listener write down what reaches them, so order and lifetime
 * can be read from their lists. The last tests cover who stops listening when an object is
 * disabled or destroyed.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests;

public sealed class ChannelTests : IDisposable
{
    readonly TestGame game = new(("assets", """
        { "won": { "ScriptableEventNoParam": {} }, "hit": { "ScriptableEventInt": {} },
          "play": { "ScriptableEventAudio": {} }, "canvas": { "ScriptableEventGetSceneObject": {} } }
        """),
        ("ears", """
        { "Witness": {},
          "EventListenerNoParam": [
            { "eventResponses": [{ "scriptableEvent": "@won", "response": { "call": ".:Witness.HearText", "with": "first" } }] },
            { "binding": "UntilDisable",
              "eventResponses": [{ "scriptableEvent": "@won", "response": { "call": ".:Witness.HearText", "with": "second" } }] }],
          "EventListenerInt": { "eventResponses": [{ "scriptableEvent": "@hit", "response": [
            ".:Witness.HearNumber", ".:Witness.Hear", { "call": ".:Witness.HearNumber", "with": 7 }] }] } }
        """),
        ("relay", """
        { "EventListenerNoParam": { "eventResponses": [
            { "scriptableEvent": "@won", "response": { "call": "@hit.Raise", "with": 3 } }] } }
        """));

    public void Dispose() => game.Dispose();

    [Fact]
    public void Listeners_come_first_and_backwards_then_callbacks_in_their_order()
    {
        var won = Content.Asset<ScriptableEventNoParam>("won");
        var witness = Content.Make("ears").GetComponent<Witness>()!;
        // Callbacks added in code run after the listeners of the template, although listeners go
        // from last to first and callbacks from first to last.
        won.OnRaised += () => witness.Heard.Add("third");
        won.OnRaised += () => witness.Heard.Add("fourth");
        won.Raise();
        Assert.Equal(["second", "first", "third", "fourth"], witness.Heard);

        witness.Heard.Clear();
        // Only the listener bound UntilDisable falls silent; the other one keeps hearing while its
        // object is inactive.
        witness.SceneObject.SetActive(false);
        won.Raise();
        Assert.Equal(["first", "third", "fourth"], witness.Heard);
    }

    [Fact]
    public void A_bound_operation_gets_the_value_of_the_channel_or_its_own()
    {
        var witness = Content.Make("ears").GetComponent<Witness>()!;
        Content.Asset<ScriptableEventInt>("hit").Raise(3);
        // HearNumber gets the raised 3, Hear takes no argument and so drops it, and the last entry
        // gets its own 7 instead.
        Assert.Equal(["number 3", "called", "number 7"], witness.Heard);
    }

    [Fact]
    public void A_template_can_raise_one_channel_when_it_hears_another()
    {
        var numbers = new List<int>();
        // Nothing here raises hit directly, so a 3 in the list can only have come through the
        // relay.
        Content.Asset<ScriptableEventInt>("hit").OnRaised += numbers.Add;
        Content.Make("relay");
        Content.Asset<ScriptableEventNoParam>("won").Raise();
        Assert.Equal([3], numbers);
    }

    [Fact]
    public void Subscribers_may_leave_fail_and_join_while_they_are_called()
    {
        var hit = Content.Asset<ScriptableEventInt>("hit");
        var heard = new List<string>();
        hit.OnRaised += First;
        hit.OnRaised += _ => throw new InvalidOperationException("a subscriber that fails");
        hit.OnRaised += value => heard.Add($"last {value}");
        hit.Raise(1);
        hit.Raise(2);
        // First leaves and adds the late callback during the first raise. The change counts from
        // the next raise on: "late 1" is missing, "last 1" is not skipped, and the failing
        // subscriber in between stops nobody.
        Assert.Equal(["first 1", "last 1", "last 2", "late 2"], heard);

        void First(int value)
        {
            heard.Add($"first {value}");
            hit.OnRaised -= First;
            hit.OnRaised += later => heard.Add($"late {later}");
        }
    }

    [Fact]
    public void The_last_subscriber_answers_and_nobody_means_nothing()
    {
        var play = Content.Asset<ScriptableEventAudio>("play");
        // With no subscriber a raise gives the empty answer of its type: an invalid handle, or
        // null for a scene object.
        Assert.Equal(AudioHandle.invalid, play.Raise(new Audio()));
        Assert.Null(Content.Asset<ScriptableEventGetSceneObject>("canvas").Raise());

        var cue = new Audio();
        play.OnRaised += audio => new(1, audio);
        play.OnRaised += audio => new(2, audio);
        // Both callbacks are asked and the later answer, number 2, wins. The handles are compared
        // by their values.
        Assert.Equal(new AudioHandle(2, cue), play.Raise(cue));
    }

    [Fact]
    public void A_component_listens_until_the_counterpart_of_the_moment_in_which_it_began()
    {
        var won = Content.Asset<ScriptableEventNoParam>("won");
        var ears = new SceneObject("ears");
        // Made inactive first, so that OnCreated waits until Channel is set. Otherwise Listen
        // would be called with a null channel.
        ears.SetActive(false);
        var listener = ears.AddComponent<Listener>();
        listener.Channel = won;
        Assert.Equal("", Hear());
        ears.SetActive(true);
        Assert.Equal("created enabled", Hear());
        // What began in OnEnabled ends with disabling, and what began in OnCreated lasts until the
        // object is destroyed. Enabling again brings back "enabled" without a second "created".
        ears.SetActive(false);
        Assert.Equal("created", Hear());
        ears.SetActive(true);
        Assert.Equal("created enabled", Hear());
        ears.DestroyNow();
        Assert.Equal("", Hear());
        // Subscriptions made through Listen are taken back on their own, so a destroyed listener
        // leaves nothing behind.
        Assert.Empty(game.Runtime.FindStaleSubscribers());

        // Starts from an empty list, so the answer holds this one raise only. The list can still
        // be read after the component is destroyed.
        string Hear()
        {
            listener.Heard.Clear();
            won.Raise();
            return string.Join(" ", listener.Heard);
        }
    }

    [Fact]
    public void Who_is_destroyed_without_leaving_is_named()
    {
        var witness = Content.Make("ears").GetComponent<Witness>()!;
        // Subscribes directly instead of through Listen, so nothing takes the callback back when
        // the witness is destroyed.
        Content.Asset<ScriptableEventNoParam>("won").OnRaised += witness.Hear;
        witness.Follow(Content.Asset<ScriptableEventInt>("hit"), "seen");
        // The subscriptions exist already, but they become stale only when their owner is gone.
        Assert.Empty(game.Runtime.FindStaleSubscribers());
        witness.SceneObject.DestroyNow();
        var stale = game.Runtime.FindStaleSubscribers();
        // Two, because the lambda from Follow is found as well. The listeners of the template left
        // by themselves and are not counted.
        Assert.Equal(2, stale.Count);
        Assert.Contains("won -> ears(Clone) (Witness).Hear", stale);
    }
}

/// Writes down what it is told.
class Witness : Component
{
    public readonly List<string> Heard = [];

    public void Hear() => Heard.Add("called");
    public void HearNumber(int number) => Heard.Add($"number {number}");
    public void HearText(string text) => Heard.Add(text);
    /// <summary>
    /// The lambda uses both name and Heard, so the delegate's target is a closure that holds the
    /// witness, not the witness itself.
    /// </summary>
    public void Follow(ScriptableEventInt channel, string name) => channel.OnRaised += number => Heard.Add(name + number);
}

/// Begins to listen in two of its hooks.
sealed class Listener : Component
{
    internal readonly List<string> Heard = [];
    internal ScriptableEventNoParam? Channel;

    /// <summary>
    /// The hook in which Listen is called decides how long the subscription lasts.
    /// </summary>
    protected override void OnCreated() => Listen(Channel, () => Heard.Add("created"));
    protected override void OnEnabled() => Listen(Channel, () => Heard.Add("enabled"));
}
