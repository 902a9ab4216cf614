/*
 * Feeds a game random input through its driver until a span of unscaled game time has passed. Play
 * repeats Act, which draws one act at a time: some run frames themselves, others only queue a
 * message that waits for the next frame. One seeded generator makes every choice, so an added or
 * reordered draw changes all that follows for a seed.
 */
namespace Lavafall.Engine;

/// Plays without sense or patience, as a cat on the keyboard would: taps and drags anywhere with several fingers,
/// presses keys, goes to other windows and comes back. The same seed does the same to the same game.
public sealed class Monkey(GameDriver driver, int seed)
{
    const int Fingers = 3;
    static readonly Key[] keys = [Key.Escape, Key.Escape, Key.Escape, Key.Tab, Key.Enter, Key.Space];

    readonly Random whim = new(seed);

    public void Play(float seconds)
    {
        var game = driver.Game;
        for (var end = game.Clock.UnscaledNow + seconds; game.Clock.UnscaledNow < end && !game.WantsToQuit;) Act(game);
        // Acts may have left the focus away or fingers down. The cancels only wait in the queue,
        // so one more frame has to deliver them.
        game.SetFocus(true);
        for (var finger = 0; finger < Fingers; finger++) game.InputQueue.Cancel(finger);
        driver.RunFrame();
    }

    void Act(Runtime game)
    {
        // Finger 1 or 2 comes up in 2 of 15 draws (1/5 times 2/3), otherwise 0.
        var finger = whim.Next(5) == 0 ? whim.Next(Fingers) : 0;
        switch (whim.Next(20))
        {
            case < 8:
                driver.TapScreen(Somewhere());
                break;
            case < 10:
                driver.Drag(Somewhere(), Somewhere(), whim.NextSingle());
                break;
            case 10:
                // No frame runs here, so the finger stays down through later acts until a release
                // or cancel.
                game.InputQueue.Press(Somewhere(), finger);
                break;
            case 11:
                game.InputQueue.Release(Somewhere(), finger);
                break;
            case 12:
                game.InputQueue.Cancel(finger);
                break;
            case 13:
                var key = keys[whim.Next(keys.Length)];
                game.InputQueue.Key(key);
                game.InputQueue.Key(key, down: false);
                break;
            case 14:
                game.SetFocus(!game.HasFocus);
                break;
            case 15:
                game.SetPaused(true);
                driver.Run(whim.NextSingle());
                game.SetPaused(false);
                break;
            case 16:
                game.Frame(whim.NextSingle());                          // the computer was busy with something else
                break;
            default:
                driver.Run(whim.NextSingle() * whim.Next(1, 6));
                break;
        }
    }

    /// Mostly where something is.
    Vector2 Somewhere()
    {
        // With widgets, a collider and a camera present, the odds are 2/3 widget, 2/9 collider and
        // 1/9 anywhere; a missing kind falls through to the next.
        if (whim.Next(3) > 0 && driver.Game.Scenes.FindAll<Widget>() is { Count: > 0 } widgets)
            return Canvas.ToScreen(widgets[whim.Next(widgets.Count)].Center);
        if (whim.Next(3) > 0 && Camera.Main is { } camera && driver.Game.Scenes.FindAll<Collider>() is { Count: > 0 } things)
            return camera.WorldToScreen(things[whim.Next(things.Count)].Transform.Position2D);
        return new(whim.Next(Screen.Width), whim.Next(Screen.Height));
    }
}
