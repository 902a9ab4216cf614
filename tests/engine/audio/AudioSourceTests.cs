/*
 * Plays sounds through the AudioSource component inside a running test game and reads its state
 * back after set stretches of time. Each test works on the one source of a "bell" object. Dispose
 * ends the game first and then fails the test if the game gathered errors.
 */
namespace Lavafall.Engine.Tests.Sound;

public sealed class AudioSourceTests : IDisposable
{
    readonly TestRuntime game = new(Checkout.Content);
    readonly AudioSource source = new SceneObject("bell").AddComponent<AudioSource>();

    public void Dispose()
    {
        game.Dispose();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Plays_in_real_time_while_the_game_is_paused()
    {
        source.Clip = "coin"; // 0.449 s
        Assert.Equal((false, 0.449f), (source.IsPlaying, MathF.Round(source.Length, 3)));
        // Game time stands still from here, yet 0.4 s and then 0.1 s must carry the sound past its
        // 0.449 s.
        game.Runtime.Clock.Scale = 0;
        source.Play();
        game.Run(0.4f);
        Assert.True(source.IsPlaying);
        game.Run(0.1f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Falls_silent_with_its_object_and_keeps_its_settings()
    {
        (source.Clip, source.Loop, source.Volume) = ("menu", true, 0.3f);
        source.Play();
        source.Time = 2;
        Tween.Volume(source, 1, 1);
        game.Run(1);
        // From second 2, one second of play gives 3, while the tween takes the volume from 0.3 to
        // 1.
        Assert.Equal((1, 3), (source.Volume, MathF.Round(source.Time, 2)));

        source.SceneObject.SetActive(false);
        Assert.False(source.IsPlaying);
        source.SceneObject.SetActive(true);
        game.Frames(1);
        Assert.False(source.IsPlaying);

        source.Play();
        game.Run(1);
        // Time is 1 and not 4, so switching the object off also rewound the clip.
        Assert.Equal((true, 1, 1), (source.Loop, source.Volume, MathF.Round(source.Time, 2)));
    }
}
