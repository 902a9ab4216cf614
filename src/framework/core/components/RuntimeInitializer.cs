namespace Orvane;

/// Runs the steps of the start of the game, once, when its scene has been created. It waits for none of them:
/// what a step has begun goes on by itself. One that fails ends the row.
public class RuntimeInitializer : GameComponent
{
    [Designer] Initialize[] initializes;

    protected override void OnStarted()
    {
        foreach (var step in initializes) step.Init();
    }
}
