/*
 * Checks what a button makes of real presses: clicks, locks, protection against stray taps,
 * motion, sound and vibration. Show builds a game with one button from a JSON screen and records
 * each callback in told. The tests then send fingers and let time pass through the player, and
 * compare told with the expected order. Dispose ends the game and fails the test if errors were
 * left in it.
 */
using System.Globalization;
using Lavafall.Engine;
using Orvane;
using Orvane.UI;

namespace Lavafall.Framework.Tests.Interface;

public sealed class ButtonTests : IDisposable
{
    readonly List<string> told = [];
    TestGame game = null!;
    GameDriver player = null!;
    UIButton button = null!;

    /// <summary>
    /// The fields are pasted into the UIButton object of the JSON, so they must be valid members,
    /// and an empty text leaves the defaults. It has to come first in a test, since game, player
    /// and button are null until then.
    /// </summary>
    void Show(string fields)
    {
        game = new(("screen", $$"""
            { "Canvas": {}, "children": { "button": { "size": [200, 200], "Image": {}, "UIButton": { {{fields}} } } } }
            """));
        player = new(game.Runtime);
        Content.Make("screen");
        button = player.Find<UIButton>();
        // These handlers are added before any that a test adds, so "click" stands in told ahead of
        // what the test's own click handler does.
        button.OnClick.Add(() => told.Add("click"));
        button.OnDoubleClick.Add(() => told.Add("double"));
        button.OnLongClick.Add(() => told.Add("long"));
        button.OnHold.Add(_ => told.Add("hold"));
        game.Frames();
    }

    public void Dispose()
    {
        // The game is ended before the check, so it is gone even when the check fails.
        game.Dispose();
        Assert.Empty(game.Errors);
    }

    /// A finger that stays on the button for some seconds.
    void Press(float seconds) => player.Drag(new(540, 960), new(540, 960), seconds);

    /// Each number is a press of so many seconds; after "+" comes a pause.
    [Theory]
    [InlineData("OnlySingleClick", "0", "click")]
    [InlineData("OnlySingleClick", "0 +0.1 0", "click")]
    [InlineData("OnlySingleClick", "0 +0.2 0", "click click")]
    [InlineData("OnlyDoubleClick", "0 +0.3 0", "")]
    [InlineData("OnlyDoubleClick", "0 0", "double")]
    [InlineData("LongClick", "0.4 0", "click click")]
    [InlineData("LongClick", "0.7 0", "long click")]
    [InlineData("Instant", "0 0 +0.3 0", "click click double click")]
    [InlineData("Delayed", "0", "")]
    [InlineData("Delayed", "0 +0.2", "click")]
    [InlineData("Delayed", "0 0 +0.3", "double")]
    [InlineData("Hold", "0.1", "click")]
    [InlineData("Hold", "0.22 0", "hold hold click")]
    public void The_kind_decides_what_presses_mean(string kind, string presses, string expected)
    {
        // The pauses lie close to the limits. OnlySingleClick drops a second press after 0.1 s but
        // takes it after 0.2 s; LongClick still clicks at 0.4 s and is long at 0.7 s; Delayed says
        // nothing until a pause has ruled out a second press.
        Show($"\"clickType\": \"{kind}\"");
        foreach (var step in presses.Split(' '))
        {
            // The parser accepts the leading plus, so "+0.2" becomes a pause of 0.2 s.
            var seconds = float.Parse(step, CultureInfo.InvariantCulture);
            if (step[0] == '+') player.Run(seconds);
            else Press(seconds);
        }
        Assert.Equal(expected, string.Join(' ', told));
    }

    [Fact]
    public void A_finger_that_leaves_releases_without_a_click()
    {
        Show("");
        button.OnPointerUp.Add(() => told.Add("up"));
        // The finger ends 400 above its start, well outside a button 200 high.
        player.Drag(new(540, 960), new(540, 1400));
        Assert.Equal(["up"], told);
        Assert.True(button is { IsPressed: false, IsRelease: true, IsPrevent: true });
        // The prevented click must not carry over: the next plain press gives both "up" and
        // "click".
        Press(0);
        Assert.Equal(["up", "up", "click"], told);
    }

    [Fact]
    public void Hiding_a_button_ends_its_own_lock_only()
    {
        Show("");
        Press(0);
        // No pause lies between the two presses, so the second click shows that hiding has ended
        // the lock left by the first.
        HideAndShow();
        Press(0);
        Assert.Equal(["click", "click"], told);

        button.Interactable = false;                     // locked by its screen: the price is too high
        HideAndShow();
        Press(0);
        Assert.Equal(2, told.Count);

        void HideAndShow()
        {
            button.SceneObject.SetActive(false);
            button.SceneObject.SetActive(true);
        }
    }

    [Fact]
    public void A_double_click_does_not_press_the_button_that_it_has_brought()
    {
        Show("");
        // The copy lies exactly over the first button. It must not bring along the handlers added
        // in Show, or its own press would tell "click" as well as "next".
        var next = button.SceneObject.Copy(button.Transform.Parent).GetComponent<UIButton>()!;
        next.SceneObject.SetActive(false);
        next.OnClick.Add(() => told.Add("next"));
        button.OnClick.Add(() => next.SceneObject.SetActive(true));
        Press(0);
        // The new button is already there, but this press follows at once and must reach neither
        // of the two. After 0.6 s the same press counts.
        Press(0);
        Assert.Equal(["click"], told);
        player.Run(0.6f);
        Press(0);
        Assert.Equal(["click", "next"], told);
    }

    /// Wherever it lies: to somebody who taps because nothing happens, the game would have hung.
    [Theory, InlineData(0), InlineData(400)]
    public void Who_taps_on_and_on_presses_the_button_that_has_come(float aside)
    {
        Show("");
        var next = button.SceneObject.Copy(button.Transform.Parent).GetComponent<UIButton>()!;
        // With 0 the new button covers the old one; with 400 the two do not touch, as they are 200
        // high.
        next.Transform.Position += new Vector3(0, aside, 0);
        next.SceneObject.SetActive(false);
        next.OnClick.Add(() => told.Add("next"));
        button.OnClick.Add(() => next.SceneObject.SetActive(true));
        Press(0);
        // The four taps come 0.2 s apart, each too early for a wait of 0.6 s that every ignored
        // tap would start anew. At least one must get through.
        for (var tap = 0; tap < 4; tap++)
        {
            player.Run(0.2f);
            player.Tap(next.SceneObject);
        }
        Assert.Contains("next", told);
    }

    /// The one for sale has lain there all the time, under a popup.
    [Fact]
    public void A_second_tap_does_not_press_the_button_that_the_first_has_uncovered()
    {
        Show("");
        var under = button.SceneObject.Copy(button.Transform.Parent).GetComponent<UIButton>()!;
        // The lowest sibling lies under the others, so the first button covers this one until its
        // click handler hides it.
        under.Transform.SiblingIndex = 0;
        under.OnClick.Add(() => told.Add("sold"));
        button.OnClick.Add(() => button.SceneObject.SetActive(false));
        game.Frames();
        Press(0);
        // Even 0.4 s after the click a tap on the uncovered button is still ignored; 0.6 s after
        // that tap it counts.
        player.Run(0.4f);
        Press(0);
        Assert.Equal(["click"], told);
        player.Run(0.6f);
        Press(0);
        Assert.Equal(["click", "sold"], told);
    }

    [Fact]
    public void An_unaffordable_button_stays_locked_after_its_last_click()
    {
        Show("");
        button.OnClick.Add(() => button.Interactable = false);
        Press(0);
        // The pause lets the button's own click lock run out, which must not undo the lock set by
        // the handler.
        player.Run(0.5f);
        Press(0);
        Assert.Equal(["click"], told);
    }

    /// The smallest or largest scale while pressed for 0.15 s, then the one in the middle of the next 0.2 s.
    [Theory]
    [InlineData("Uniform", 0.92f, 1)]
    [InlineData("Normal", 0.92f, 0.97f)]
    [InlineData("Immediate", 0.92f, 1)]
    [InlineData("Late", 1, 0.92f)]
    public void The_press_is_seen(string motion, float pressed, float released)
    {
        Show($$"""
            "motionData": { "motion": "{{motion}}", "scale": [0.92, 0.92], "ease": "Linear" }
            """);
        // Press and release go straight into the input queue, so that the scale can be read on
        // each frame while the finger is down.
        game.Runtime.InputQueue.Press(new(540, 960));
        var extreme = 1f;
        for (var i = 0; i < 14; i++)
        {
            game.Frames();
            extreme = MathF.Min(extreme, button.Transform.LocalScale.X);
        }
        Assert.Equal(pressed, extreme, 0.01f);
        game.Runtime.InputQueue.Release(new(540, 960));
        // Late shrinks only after the release and is smallest at 0.1 s. The others are read at
        // 0.05 s, when Normal is still on its way back and Uniform and Immediate have arrived.
        player.Run(motion == "Late" ? 0.1f : 0.05f);
        Assert.Equal(released, button.Transform.LocalScale.X, 0.02f);
        player.Run(0.3f);
        // Compared without a tolerance: the motion must end at exactly 1, or errors would add up
        // over many presses.
        Assert.Equal(Vector3.One, button.Transform.LocalScale);
    }

    [Fact]
    public void A_click_sounds_and_shakes_unless_the_player_dislikes_it_and_a_locked_button_knocks()
    {
        // Show is not used because this button needs sound assets beside its screen. player must
        // still be set, as Press goes through it.
        game = new(("assets", """{ "play": { "ScriptableEventAudio": {} }, "cue": { "Audio": { "groups": [{ "clips": ["x"] }] } }, "knock": { "Audio": { "groups": [{ "clips": ["x"] }] } } }"""),
            ("screen", """
                { "Canvas": {}, "children": { "button": { "size": [200, 200], "Image": {},
                  "UIButton": { "enabledSound": true, "audioClick": "@cue", "audioRefused": "@knock", "audioPlayEvent": "@play" } } } }
                """));
        player = new(game.Runtime);
        var button = Content.Make("screen").GetComponentInChildren<Button>()!;
        game.Frames();
        // The handler stands in for a sound player: it notes the cue's name and returns an invalid
        // handle, as nothing is played.
        Content.Asset<ScriptableEventAudio>("play").OnRaised += cue =>
        {
            told.Add(cue.Name);
            return AudioHandle.invalid;
        };
        Vibration.Asked += () => told.Add("shake");
        Press(0.2f);
        Vibration.IsOn = false;
        Press(0.2f);
        button.Interactable = false;
        Press(0.1f);                           // the rest of a double click
        player.Run(1);
        // The first press gives "cue" and "shake", the second only "cue" with vibration off. The
        // short press on the locked button is silent, and this one, a second later, gives "knock".
        Press(0.2f);
        Assert.Equal(["cue", "shake", "cue", "knock"], told);
    }
}
