using Lavafall.Engine;

namespace Orvane.UI;

/// Beside a text of the lose popup: says why the level was lost, when there is more to say than the text does.
public sealed class LossReason : EngineComponent
{
    [Designer] StringVariable typeLoseLevel;
    /// By the name under which the statistics know the reason.
    [Designer] Dictionary<string, LocaleText> reasons = [];

    LocaleTextComponent text;
    LocaleText? usual;

    protected override void WhenCreated()
    {
        text = Need<LocaleTextComponent>();
        usual = text.Variable;
    }

    protected override void WhenEnabled() => text.Variable = reasons.GetValueOrDefault(typeLoseLevel.Value) ?? usual;
}
