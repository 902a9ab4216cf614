/*
 * Checks that game time stands still while someone holds a Standstill or the game is paused, and
 * goes on afterwards. Begin hands out a token and disposing it lets go; the tests hold tokens, run
 * frames and compare clock, sound, pointer and links with what they were before.
 */
namespace Lavafall.Engine.Tests;

public sealed class StandstillTests
{
    [Fact]
    public void Time_sounds_and_links_wait_until_everybody_has_let_go()
    {
        using var game = new TestRuntime(Checkout.Content);
        var source = new SceneObject("music").AddComponent<AudioSource>();
        (source.Clip, source.Loop) = ("menu", true);
        source.Play();
        game.Run(1);
        var links = new List<string>();
        Engine.Device.LinkArrived += links.Add;
        var (time, heard) = (Time.Now, source.Time);

        var advertisement = Standstill.Begin();
        var question = Standstill.Begin();
        Engine.Device.ReceiveLink("lavafall://home");
        advertisement.Dispose();
        advertisement.Dispose();                       // lets go of nobody else's
        // Neither a new time scale nor a press may get through while question is still held.
        Time.Scale = 1;
        game.Runtime.InputQueue.Press(new(100, 100));
        game.Run(2);
        Assert.Equal((time, heard), (Time.Now, source.Time));
        Assert.False(Pointer.IsHeld);
        Assert.Empty(links);

        question.Dispose();
        game.Run(1);
        // One second was run after the last token went, so both clocks move by one; 0.05 leaves
        // room for three frames of 1/60 s.
        Assert.Equal((time + 1, heard + 1), (Time.Now, source.Time), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.05f
            && MathF.Abs(a.Item2 - b.Item2) < 0.05f);
        Assert.Equal(["lavafall://home"], links);
    }

    [Fact]
    public void A_finger_that_pulls_something_is_let_go()
    {
        using var game = new TestRuntime();
        game.Runtime.InputQueue.Press(new(100, 100), finger: 1);
        game.Frames(2);
        Assert.True(Pointer.IsHeld);
        // No release of the finger is sent, so the standstill itself has to end the press.
        using (Standstill.Begin()) game.Frames(2);
        Assert.False(Pointer.IsHeld);
    }

    /// Desktops tell more than once.
    [Fact]
    public void A_game_that_is_put_away_waits_for_the_player()
    {
        using var game = new TestRuntime();
        var told = new List<bool>();
        game.Runtime.PauseChanged += told.Add;
        game.Runtime.SetPaused(true);
        // The repeat must not be reported: three calls leave one true and one false.
        game.Runtime.SetPaused(true);
        game.Run(1);
        Assert.Equal(0, Time.Now);
        game.Runtime.SetPaused(false);
        game.Run(1);
        Assert.Equal(1, Time.Now, 2);
        Assert.Equal([true, false], told);
    }
}
