namespace Orvane.UI;

/// Beside a text of the lose popup: says why the level was lost, when there is more to say than the text does.
public sealed class LossReason : GameComponent
{
    const string HeroDied = "player_die";

    [Designer] StringVariable typeLoseLevel;
    [Designer] IntVariable levelLoseTypeVariable;
    [Designer] PlayerRuntimeSetSO playerRuntime;
    /// By the name under which the statistics know the reason; a dead hero's, by what has killed him.
    [Designer] Dictionary<string, LocaleText> reasons = [];

    LocaleTextComponent text;
    LocaleText? usual;

    string Killer => playerRuntime.KingCharacter.Alive()?.KilledBy ?? $"{(ECharacterDieReason)levelLoseTypeVariable.Value}";

    protected override void OnCreated()
    {
        text = Need<LocaleTextComponent>();
        usual = text.Variable;
    }

    protected override void OnEnabled() => text.Variable =
        reasons.GetValueOrDefault(typeLoseLevel.Value == HeroDied ? Killer : typeLoseLevel.Value) ?? usual;
}
