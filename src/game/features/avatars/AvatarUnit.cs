namespace Orvane.SceneFlow;

/// A portrait in its frame that stands for a player.
public class AvatarUnit : ScriptableVariableCustom
{
    [Designer] public readonly Sprite icon;
    [Designer] public readonly Sprite frame;

    /// Levels that the player must have passed before.
    [Designer] public readonly int levelUnlock;
    [Designer] public readonly ETypeAvatar typeAvatar;

    public bool IsUnlock
    {
        get => typeAvatar == ETypeAvatar.Normal || Load<bool>("");
        set => Save("", value);
    }
}

/// Whether an avatar is free or comes as a reward.
public enum ETypeAvatar { Normal, SpecialCard }
