namespace Orvane;

/// One happening in the game, reported to both services at once: to product analytics, then to attribution.
public class ScriptableTrackingNoParam : DataAsset
{
    [Designer] protected string developerDescription = "";
    [Designer] ScriptableTracking? scriptableTrackingFirebaseNoParamEvent;
    [Designer] ScriptableTracking? scriptableTrackingAdjustNoParamEvent;

    public void Track()
    {
        scriptableTrackingFirebaseNoParamEvent.Alive()?.Track();
        scriptableTrackingAdjustNoParamEvent.Alive()?.Track();
    }
}
