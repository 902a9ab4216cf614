namespace Orvane.Tracking;

/// An event of the attribution service, named by designers. Content files are public, so `eventToken` is not the
/// token itself but the name under which the settings hold it.
public class ScriptableTrackingAdjustNoParam : ScriptableTracking
{
    [Designer] string eventToken;

    public override void Track()
    {
        if (ServiceSettings.SimulateMobile) AttributionEvents.Track(eventToken);
    }
}
