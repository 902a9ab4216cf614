namespace Orvane.UI;

/// On the ribbon over a lost level: it says whether something has happened to the hero or his treasure, or whether he only can't get on.
public sealed class LossTitle : GameComponent
{
    [Designer] Round round;
    [Designer] LocaleText accident, stuck;

    protected override void OnEnabled() => Need<LocaleTextComponent>().Show(
        round.Loss.IsGivenUp ? stuck : accident);
}
