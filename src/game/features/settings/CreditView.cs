namespace Orvane.UI;

public class CreditPopup : Popup<CreditView>;

/// Who and what is behind the game, as a column that scrolls by itself.
public class CreditView : View
{
    /// In the order in which they are read.
    [Designer] readonly CreditElement[] elements = [];

    /// What each kind of entry is made of.
    [Designer] readonly Dictionary<CreditElementType, SceneObject> prefabContainer;
    [Designer] Transform container;
    [Designer] Button buttonClose;

    public override Task Initialize()
    {
        foreach (var element in elements) Fill(prefabContainer[element.type].Copy(container), element);
        buttonClose.OnClick.Add(OnButtonClosePressed);
        return Task.CompletedTask;
    }

    static void Fill(SceneObject entry, CreditElement element)
    {
        switch (element.type)
        {
            case CreditElementType.Space:
                ((UIRect)entry.Transform).SizeDelta = new(0, element.space);
                break;
            case CreditElementType.Image:
                entry.GetComponent<Image>()!.Sprite = element.sprite;
                break;
            case CreditElementType.Message:
                entry.GetComponent<LocaleTextComponent>()!.Variable = element.message;
                break;
            case CreditElementType.Unit:
                entry.GetComponent<CreditUnitMember>()!.Setup(element.titleUnit, element.unitMembers ?? []);
                break;
        }
    }

    public void OnButtonClosePressed() => CloseByPlayer();
}
