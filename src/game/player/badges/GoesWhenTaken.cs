namespace Orvane.SceneFlow;

/// Is at home only while something behind it waits for the player. When he has taken that, home has more room until the next time.
public class GoesWhenTaken : GameComponent
{
    [Designer] readonly ICallsPlayer[] waits = [];
    [Designer] ScriptableEventNoParam secondEvent;

    protected override void OnStarted()
    {
        Listen(secondEvent, Show);
        Show();
    }

    void Show() => SceneObject.SetActive(Array.Exists(waits, static one => one.CallsPlayer));
}
