/*
 * Checks the animations that bring screens in: where a screen stands at a given time, how far it
 * swings, whether it moves in a paused game, and which animation is chosen for a partner screen.
 * An animation needs Setup with its target before SetTime or CreateRoutine is used on it. The
 * assets come from the JSON below, and the target is a single rect of 300 by 400.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.UI;

namespace Lavafall.Framework.Tests.Interface;

public sealed class TransitionTests : IDisposable
{
    /// <summary>
    /// The slide lasts 0.5 s in all, delay included. In the chooser the first entry fits partners
    /// whose id starts with Shop, and the second has no pattern and takes the rest, so their order
    /// matters.
    /// </summary>
    readonly TestGame game = new(
        ("slide", """
            { "SimpleUITransitionAnimationSO": { "delay": 0.2, "duration": 0.3, "ease": "Linear",
                "beforeAlignment": "Top", "beforeScale": [0, 0, 1], "beforeAlpha": 0 } }
            """),
        ("chooser", """
            { "anchors": [0, 0, 1, 1], "Popup": { "animationContainer": { "enterAnimations": [
                { "type": "DataAsset", "uiTransitionAnimationSo": "@slide", "partnerIdRegex": "^Shop" },
                { "uiTransitionComponent": "." } ] } },
              "SimpleUITransitionComponent": { "duration": 1 } }
            """));
    readonly UIRect rect = (UIRect)new SceneObject("screen", isInterface: true).Transform;

    public TransitionTests() => rect.Size = new(300, 400);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 400, 0)]
    [InlineData(0.2f, 400, 0)]
    [InlineData(0.35f, 200, 0.5f)]
    [InlineData(0.5f, 0, 1)]
    public void A_screen_slides_and_fades_in(float time, float height, float progress)
    {
        // Aligned to the top, the screen starts its own height of 400 above its place. It waits
        // there until 0.2 s; at 0.35 s progress is (0.35 - 0.2) / 0.3 = 0.5, which leaves 200 to
        // go.
        ITransitionAnimation slide = Content.Asset<SimpleUITransitionAnimationSO>("slide");
        slide.Setup(rect);
        slide.SetTime(time);
        Assert.Equal(height, rect.AnchoredPosition.Y, 0.01f);
        Assert.Equal(progress, rect.LocalScale.X, 0.001f);
        Assert.Equal(progress, rect.GetComponent<CanvasGroup>()!.Alpha, 0.001f);
    }

    [Fact]
    public void Only_a_springy_transition_swings_beyond_its_end()
    {
        Assert.Equal(1, Largest(new SimpleUITransitionAnimationSO()));
        Assert.InRange(Largest(new SpringyUITransitionAnimationSO()), 1.01f, 1.2f);

        float Largest(SimpleUITransitionAnimationSO motion)
        {
            // Both kinds get the same OutBack ease, which runs past 1 before it settles. From a
            // scale of zero, the scale equals the eased progress, so the plain kind must cut it
            // off at 1.
            motion.SetParams(duration: 1, easeType: Ease.OutBack, beforeScale: Vector3.Zero);
            ((ITransitionAnimation)motion).Setup(rect);
            var largest = 0f;
            for (var time = 0f; time <= 1; time += 0.05f)
            {
                motion.SetTime(time);
                largest = MathF.Max(largest, rect.LocalScale.X);
            }
            return largest;
        }
    }

    [Fact]
    public void Transitions_play_while_the_game_is_paused()
    {
        Time.Scale = 0;
        ITransitionAnimation slide = Content.Asset<SimpleUITransitionAnimationSO>("slide");
        slide.Setup(rect);
        var reports = new Reports();
        var playing = App.StartCoroutine(slide.CreateRoutine(reports));
        // The 0.5 s of the slide are not over after 29 frames but are after 31, though game time
        // stands still; the routine must go by unscaled time.
        game.Frames(29);
        Assert.False(playing.IsTerminated);
        game.Frames(2);
        Assert.True(playing.IsTerminated);
        Assert.Equal((0, 1), (reports.Values[0], reports.Values[^1]));
    }

    [Theory]
    [InlineData("ShopPopup", 0.5f)]
    [InlineData("BigShop", 1)]
    [InlineData(null, 1)]
    public void The_first_that_fits_the_partner_is_chosen(string? partner, float duration)
    {
        var popup = Content.Make("chooser").GetComponent<Popup>()!;
        // The duration tells which entry was taken: 0.5 is the slide with its delay, 1 the
        // component. BigShop contains the word but does not start with it.
        Assert.Equal(duration, popup.AnimationContainer.GetAnimation(true, partner)!.Duration);
        // The template lists no exit animations, so there is nothing to choose.
        Assert.Null(popup.AnimationContainer.GetAnimation(false, partner));
    }

    sealed class Reports : IProgress<float>
    {
        internal readonly List<float> Values = [];
        public void Report(float value) => Values.Add(value);
    }
}
