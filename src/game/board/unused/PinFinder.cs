namespace Lavafall;

/// Lists the pins of a board while the board is there.
public sealed class PinFinder : GameComponent
{
    [Designer] PinRuntimeSetSO pinRuntime;

    protected override void OnEnabled()
    {
        foreach (var pin in SceneObject.GetComponentsInChildren<Pin>()) pinRuntime.Add(pin);
    }

    protected override void OnDisabled() => pinRuntime.Items.Clear();
}
