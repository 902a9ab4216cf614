using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// Tells of a newer version of the game when the player comes home, until he wants to hear no more of it.
public class UpdateDue : OpensByItself
{
    const int FirstLevelIndex = 2;

    [Designer] string popupUpdate = "update_popup";
    [Designer] IntVariable levelCurrentIndex;
    [Designer] BoolVariable remoteConfigIsFetchCompleted, dontShowUpdateAgain;
    [Designer] StringVariable remoteConfigNewVersion;

    public override bool OpenIfDue()
    {
        if (levelCurrentIndex.Value < FirstLevelIndex || !remoteConfigIsFetchCompleted.Value || dontShowUpdateAgain.Value
            || !IsNewer(remoteConfigNewVersion.Value, Device.ApplicationVersion)) return false;
        home.Show(popupUpdate);
        return true;
    }

    /// Something that is no version is not newer.
    internal static bool IsNewer(string offered, string own) =>
        Version.TryParse(offered, out var theirs) && Version.TryParse(own, out var ours) && theirs > ours;
}
