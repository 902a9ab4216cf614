namespace Orvane.SceneFlow;

/// On a level, or on what has decided it: what the player is told when he has lost it, where there is more to say than everywhere else.
public sealed class LossWords : GameComponent
{
    [Designer] Dictionary<ELossReason, LocaleText> texts;

    internal LocaleText? For(ELossReason reason) => texts.GetValueOrDefault(reason);
}
