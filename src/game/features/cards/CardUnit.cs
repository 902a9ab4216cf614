namespace Orvane.SceneFlow;

/// A card to collect.
public class CardUnit : ScriptableVariableCustom
{
    [Designer] public readonly LocaleText name;
    [Designer(OnDemand = true)] public readonly Sprite picture;
    [Designer] public readonly CardRarity rarity;

    /// The player has it.
    public bool IsUnlock { get => Load<bool>("IsUnlock"); set => Save("IsUnlock", value); }
}

/// How rare a card is.
public enum CardRarity { Common, Rare, Epic, Legend }
