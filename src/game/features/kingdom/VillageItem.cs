namespace Orvane.SceneFlow;

/// A village on the kingdom's map, as far as it has been built; locked; or a place for one that is still to come.
public class VillageItem : GameComponent
{
    [Designer] LocaleTextComponent textName;
    [Designer] LocaleText comingSoon, comingSoonText;
    [Designer] public readonly Button buttonClick;
    [Designer] Button buttonLock;
    [Designer] SceneObject lockIcon, complete, question;
    [Designer] Image ribbon;
    [Designer] Sprite ribbonOpen, ribbonComplete, ribbonLocked;

    /// In the order of the village's buildings.
    [Designer] Image[] buildings;
    /// Where nothing has been built yet.
    [Designer] Sprite plot;
    [Designer] Transform placeOfFlag;
    [Designer] Color colorWhenLock;

    Action? openClicked, lockClicked;

    /// Where flag and horse stand.
    public Vector3 PositionFlag => placeOfFlag.Position;

    protected override void OnCreated()
    {
        buttonClick.OnClick.Add(() => openClicked?.Invoke());
        buttonLock.OnClick.Add(() => lockClicked?.Invoke());
    }

    public void Init(VillageData village, Action<VillageData> open, Action<VillageData> locked)
    {
        var isOpen = village.IsUnlock;
        (openClicked, lockClicked) = (() => open(village), () => locked(village));
        Show(isOpen, isLocked: !isOpen, isComplete: village.IsMaxFullItem);
        textName.Variable = village.VillageName;
        for (var i = 0; i < buildings.Length; i++)
        {
            var building = village.ListBuilding[i];
            if (isOpen) Show(buildings[i], building.LookAt(building.Level) ?? plot, Color.White);
            else Show(buildings[i], building.FullLook, colorWhenLock);        // what it will be
        }
    }

    /// No village yet.
    public void Init()
    {
        Show(isOpen: false, isLocked: false, isComplete: false);
        buttonLock.SceneObject.SetActive(true);
        lockClicked = () => AnswerBubble.Say(Transform, comingSoonText.Value!);
        question.SetActive(true);
        textName.Variable = comingSoon;
        foreach (var building in buildings) building.SceneObject.SetActive(false);
    }

    void Show(bool isOpen, bool isLocked, bool isComplete)
    {
        question.SetActive(false);
        buttonClick.SceneObject.SetActive(isOpen);
        buttonLock.SceneObject.SetActive(isLocked);
        lockIcon.SetActive(isLocked);
        complete.SetActive(isComplete);
        ribbon.Sprite = isComplete ? ribbonComplete : isOpen ? ribbonOpen : ribbonLocked;
    }

    /// Nothing stands there without a look.
    static void Show(Image building, Sprite? look, Color color)
    {
        building.SceneObject.SetActive(look != null);
        (building.Sprite, building.Color) = (look, color);
    }
}
