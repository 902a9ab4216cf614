namespace Lavafall;

/// A hint that nobody needs at the first try: its object shows only once the player has begun this level anew.
public sealed class AfterLoss : GameComponent
{
    [Designer] IntVariable timeRetryLevel;

    protected override void OnCreated() => SceneObject.SetActive(timeRetryLevel.Value > 0);
}
