namespace Orvane.SceneFlow;

/// Tells of a newer version of the game, until the player wants to hear no more of it.
public class UpdateNews : News
{
    [Designer] BoolVariable remoteConfigIsFetchCompleted, dontShowUpdateAgain;
    [Designer] StringVariable remoteConfigNewVersion;

    protected override bool IsReady => remoteConfigIsFetchCompleted.Value && !dontShowUpdateAgain.Value
        && IsNewer(remoteConfigNewVersion.Value, Device.ApplicationVersion);

    /// Something that is no version is not newer.
    internal static bool IsNewer(string offered, string own) =>
        Version.TryParse(offered, out var theirs) && Version.TryParse(own, out var ours) && theirs > ours;
}
