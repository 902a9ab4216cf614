namespace Orvane.Monetization;

/// An ad when the player comes back to the game.
public class AppOpenVariable : AdUnit
{
    protected override AdFormat Format => AdFormat.AppOpen;
    protected override string FormatName => "app_open";
    protected override string Placement => "app_open";
}
