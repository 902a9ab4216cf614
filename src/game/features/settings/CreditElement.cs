namespace Orvane.SceneFlow;

public enum CreditElementType { Space = 0, Image = 1, Message = 2, Unit = 3 }

/// One entry of the credits. Each kind uses its own fields.
public readonly record struct CreditElement
{
    [Designer] public readonly CreditElementType type;
    [Designer] public readonly LocaleText? message;
    [Designer] public readonly Sprite? sprite;

    /// A heading, and a line for each name below it.
    [Designer] public readonly LocaleText? titleUnit;
    [Designer] public readonly string[]? unitMembers;

    /// Free room, in canvas units.
    [Designer] public readonly float space;
}

/// A heading with names below it.
public class CreditUnitMember : GameComponent
{
    [Designer] LocaleTextComponent textTitle;
    [Designer] Text unitMemberPrefab;

    public void Setup(LocaleText? title, string[] members)
    {
        textTitle.Variable = title;
        foreach (var member in members)
            unitMemberPrefab.SceneObject.Copy(Transform).GetComponent<Text>()!.Value = member;
    }
}
