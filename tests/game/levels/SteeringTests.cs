/*
 * Steers the hero of one level by stick and by keys, and judges by his place on the x axis. The
 * constructor skips the cut scene and lets two seconds pass before each test, so that he can be
 * steered from the first line on. Input goes through the Driver's drags and taps, or straight into
 * the InputQueue where a finger or key has to stay down while time passes.
 */
namespace Lavafall.Game.Tests.Levels;

/// Levels in which the player steers the hero himself.
public sealed class SteeringTests : IDisposable
{
    const int OnHisOwnFeet = 61;

    readonly TestGame game = new(level: OnHisOwnFeet);
    GameDriver Player => game.Driver;
    /// <summary>
    /// Found anew at each read, so after "replay_level" it gives the place of the hero in the new
    /// try.
    /// </summary>
    float Hero => Player.Find<PlayerLevelPlatformer>().Transform.Position.X;

    public SteeringTests()
    {
        Player.Game.AsGame(Player.Find<CutSceneController>().Skip);
        Player.Run(2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_drag_steers_and_a_press_that_began_on_a_button_does_not()
    {
        var start = Hero;
        var stick = GameDriver.ScreenPlace(Player.Find("stick"));
        // The drag ends on the stick but began on the strike button, and the beginning decides: he
        // stays where he is.
        Player.Drag(GameDriver.ScreenPlace(Player.Find("strike")), stick, seconds: 0.5f);
        Assert.Equal(start, Hero, 0.1f);
        Player.Run(2);
        Player.Drag(stick, stick + new Vector2(100, 0), seconds: 1);
        Assert.True(Hero > start + 2);
        Player.Run(0.2f);
        var rest = Hero;
        Player.Tap(stick + new Vector2(-200, 0));                 // the drag before is forgotten
        Player.Run(0.5f);
        Assert.Equal(rest, Hero, 0.1f);
    }

    /// In one frame, and then the finger rests; a short way back turns him.
    [Fact]
    public void A_flick_leads_on_until_the_finger_goes_back()
    {
        var stick = GameDriver.ScreenPlace(Player.Find("stick"));
        var finger = Player.Game.InputQueue;
        var start = Hero;
        finger.Press(stick);
        // The press gets a frame of its own, so that the move after it is seen as a move from
        // there.
        Player.RunFrame();
        finger.Move(stick + new Vector2(60, 0));
        Player.Run(1);
        var turn = Hero;
        Assert.True(turn > start + 3);
        // From 60 right of the press to 40 left of it. He turns although the finger has gone just
        // 100 back.
        finger.Move(stick - new Vector2(40, 0));
        Player.Run(0.5f);
        Assert.True(Hero < turn - 1);
    }

    [Fact]
    public void Arrow_keys_steer_and_walls_stop_him()
    {
        var start = Hero;
        var keys = Player.Game.InputQueue;
        keys.Key(Key.Right, down: true);
        Player.Run(1);
        Assert.True(Hero > start + 3);
        keys.Key(Key.Right, down: false);
        keys.Key(Key.Left, down: true);
        // He is more than 3 right of his start by now, so he needs time to come back and reach the
        // wall.
        Player.Run(3);
        Assert.Equal(-3, Hero, 0.2f);                             // the wall's middle is at -4
    }

    [Fact]
    public void A_new_try_begins_at_the_beginning_and_can_be_steered()
    {
        var start = Hero;
        var stick = GameDriver.ScreenPlace(Player.Find("stick"));
        Player.Drag(stick, stick + new Vector2(100, 0), seconds: 2);
        TestGame.Raise("replay_level");
        Player.Run(1.5f);
        Assert.Equal(start, Hero, 0.1f);
        Player.Drag(stick, stick + new Vector2(100, 0), seconds: 1);
        Assert.True(Hero > start + 2);
        // The camera has to go with him in the new try as well, not stay with the old one.
        Assert.Equal(Hero, Camera.Main!.Transform.Position.X, 3f);
    }

    /// Also when he comes down on somebody who lies there.
    [Fact]
    public void He_stands_up_after_a_fall()
    {
        var stick = GameDriver.ScreenPlace(Player.Find("stick"));
        // Where he stands when the hatch opens follows from the seconds of these drags and his
        // speed, so a change of his speed needs new times here.
        Player.Drag(stick, stick + new Vector2(100, 0), seconds: 1.3f);
        Player.Run(1.8f);
        Player.Tap(Player.Find("hatch"));
        Player.Run(1);
        Player.Drag(stick, stick + new Vector2(100, 0), seconds: 0.9f);
        Player.Run(1);
        Assert.Equal("idle", Player.Find<PlayerLevelPlatformer>().SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationName);
    }
}
