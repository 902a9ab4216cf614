namespace Orvane.SceneFlow;

/// Below the last room in the list, when all are complete: the village that the player builds now. A tap leads there.
public class VillageAfterRooms : GameComponent
{
    [Designer] Image picture;
    [Designer] LocaleTextComponent textName;
    [Designer] ProgressFillByImage progress;
    [Designer] AfterRooms afterRooms;

    protected override void OnCreated() => Need<Button>().OnClick.Add(afterRooms.Go);

    public void Refresh()
    {
        SceneObject.SetActive(afterRooms.Village != null);
        if (afterRooms.Village is not { } village) return;
        (picture.Sprite, textName.Variable) = (village.Picture, village.VillageName);
        progress.Setup(village.ListBuilding.Length, village.ListBuilding.Length - village.BuildingsLeft);
    }
}
