/*
 * Lets a developer pick an achievement and type a count, which goes to SetTarget of its task. The
 * button that opens the panel shows only with EnableAdministrator.
 */
namespace Orvane.UI;

/// For developers: sets the counter of an achievement.
public class AchievementDebugPanel : GameComponent
{
    [Designer] AchievementContainer achievementContainer;
    [Designer] Button buttonDebug, buttonCloseDebug, buttonOKDebug;
    [Designer] SceneObject debugView;
    [Designer] Dropdown dropdown;
    [Designer] InputField inputField;
    [Designer] AchievementView view;

    protected override void OnCreated()
    {
        buttonDebug.SceneObject.SetActive(HeartSettings.EnableAdministrator);
        buttonDebug.OnClick.Add(() => debugView.SetActive(true));
        buttonCloseDebug.OnClick.Add(() => debugView.SetActive(false));
        buttonOKDebug.OnClick.Add(SetCount);
        // The options keep the order of ListAchievementItemData, because SetCount uses the chosen
        // position as an index into it.
        foreach (var row in achievementContainer.ListAchievementItemData) dropdown.Options.Add(row.taskData.Name);
    }

    void SetCount()
    {
        // Text that is no int changes nothing and leaves everything open.
        if (!int.TryParse(inputField.Text, out var count)) return;
        achievementContainer.ListAchievementItemData[dropdown.Value].taskData.SetTarget(count);
        view.CloseByPlayer();
    }
}
