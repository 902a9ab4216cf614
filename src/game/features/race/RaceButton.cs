namespace Orvane.SceneFlow;

/// The way to the race at home.
public class RaceButton : HomeButton
{
    [Designer] RaceContainer raceContainer;

    /// A victory may have led him there.
    public override bool IsKnown => raceContainer.IsKnown || base.IsKnown;
}
