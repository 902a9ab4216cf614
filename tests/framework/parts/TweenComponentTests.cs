/*
 * Checks the timing of the tween components by letting the game run for a set time and reading the
 * transform between the runs. The contents given to TestGame set delay, duration and target, and
 * the run times in the tests are chosen around those numbers, so the two must be changed together.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Parts;

public class TweenComponentTests : IDisposable
{
    readonly TestGame game = new(
        ("title", """{ "TitleComponent": {} }"""),
        ("grow", """
            { "scale": 3, "ScaleComponent": { "delay": 0.5, "duration": 0.5, "value": [2, 2, 2], "cycleMode": "Yoyo",
                                              "startWith": true, "startValue": [0, 0, 0] } }
            """),
        ("move", """{ "MoveComponent": { "duration": 1, "value": [4, 0, 0], "ease": "Linear", "loop": true } }"""));

    public void Dispose() => game.Dispose();

    [Fact]
    public void Scale_waits_for_its_delay_and_starts_anew_when_enabled_again()
    {
        var grow = Content.Make("grow");
        game.Run(0.4f);
        grow.SetActive(false);
        game.Run(1);
        Assert.Equal(Vector3.Zero, grow.Transform.LocalScale);
        grow.SetActive(true);
        // Had the delay gone on from the first 0.4 s, 0.85 s would have passed and the scale would
        // have left zero. Starting anew, 0.45 s is still within the 0.5 s delay.
        game.Run(0.45f);
        Assert.Equal(Vector3.Zero, grow.Transform.LocalScale);
        game.Run(2);
        Assert.Equal(new(2), grow.Transform.LocalScale);
    }

    [Fact]
    public void Move_restarts_from_where_it_is()
    {
        var move = Content.Make("move").GetComponent<MoveComponent>()!;
        game.Run(0.5f);
        Assert.Equal(2, move.Transform.LocalPosition.X, 0.1f);
        move.Move();
        game.Run(0.5f);
        // The second move starts at 2, keeps the target 4 and takes the full second again, so half
        // of it gives 2 + 2 / 2 = 3.
        Assert.Equal(3, move.Transform.LocalPosition.X, 0.1f);
        move.Enabled = false;
        game.Run(1);
        Assert.Equal(3, move.Transform.LocalPosition.X, 0.1f);
    }

    [Fact]
    public void Title_swings_and_breathes()
    {
        var title = Content.Make("title").Transform;
        float left = 0, right = 0, small = 1, large = 1;
        for (var i = 0; i < 200; i++)
        {
            game.Frames();
            // Gives the turn a sign, so that 358 counts as -2: 538 wraps to 178, less 180.
            var turn = Angles.Wrap(title.Turn + 180) - 180;
            (left, right) = (MathF.Max(left, turn), MathF.Min(right, turn));
            (small, large) = (MathF.Min(small, title.LocalScale.X), MathF.Max(large, title.LocalScale.X));
        }
        Assert.Equal([2, -2, 0.95f, 1.05f], (float[])[left, right, small, large], (a, b) => MathF.Abs(a - b) < 0.05f);
    }
}
