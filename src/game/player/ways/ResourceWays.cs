namespace Orvane.SceneFlow;

/// What the player's coins, stars, bombs or shields are for, and where they come from. One place tells it for all screens.
public class ResourceWays : DataAsset
{
    [Designer] public readonly Sprite picture;
    [Designer] public readonly LocaleText title, purpose;
    [Designer] public readonly ResourceWay[] ways;

    /// How many the player lacks, and what a win brings.
    [Designer] public readonly LocaleText missingText;
    [Designer] public readonly int perWin = 1;
    [Designer] string popup = "ResourceWaysPopup";

    /// `missing`: the player wants something for which he lacks so many.
    public void Open(int missing = 0) =>
        PopupContainer.Main.TryPush<ResourceWaysPopup>(popup, shown => shown.View.Show(this, missing));
}

/// One of the places. Those without a name lead into the next level.
public class ResourceWay
{
    [Designer] public readonly Sprite picture;
    [Designer] public readonly LocaleText text;

    /// What hangs at home.
    [Designer] public readonly string place = "";

    /// What gives it there, when that isn't the place itself.
    [Designer] public readonly string popup = "";

    /// For what gives only once in a while.
    [Designer] public readonly IGivesAgain? gives;

    /// For what brings now this, now that. While it has nothing for these ways, it isn't named.
    [Designer] public readonly IHasPrize? prize;
}

/// An asset that knows when it has something for the player again.
public interface IGivesAgain
{
    /// 0 while he can have it.
    int HoursLeft { get; }

    /// Until then he can have it for an ad.
    bool IsForAd => false;
}

/// An asset that knows whether the player can win something of its kind next.
public interface IHasPrize
{
    bool HasPrize { get; }
}
