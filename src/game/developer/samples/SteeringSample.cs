namespace Lavafall.SampleScenes;

/// Steers the heroes whom the player leads, by the arrow keys and the space bar.
public sealed class SteeringSample : GameComponent
{
    bool isSteering;

    protected override void Tick()
    {
        var way = new Vector2(Held(Key.Right) - Held(Key.Left), Held(Key.Up) - Held(Key.Down));
        if (way.X != 0) PlayerMovementController.Steer(way.X > 0 ? EFourDirection.Right : EFourDirection.Left, 0, 1);
        if (way != default) PlayerMovementController.Steer(way);
        else if (isSteering) PlayerMovementController.Stop();
        isSteering = way != default;
        if (Keyboard.WentDown(Key.Space)) PlayerMovementController.OnAttackButtonPressed();
    }

    static int Held(Key key) => Keyboard.IsHeld(key) ? 1 : 0;
}
