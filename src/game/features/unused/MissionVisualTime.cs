namespace Orvane.SceneFlow;

/// The same clock by its other name.
public class MissionVisualTime : ContestTime;
