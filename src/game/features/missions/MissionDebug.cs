/*
 * Wires the developer panel's buttons once at the start; what they do goes straight to the mission
 * container and changes the saved progress.
 */
namespace Orvane.SceneFlow;

/// For developers: progress at will, or the next mission at once.
public class MissionDebug : GameComponent
{
    [Designer] Button debugButton, buttonSetLevel, buttonReset, buttonClose;
    [Designer] SceneObject panel;
    [Designer] InputField currentLevelField;
    [Designer] MissionContainer missionContainer;

    protected override void OnStarted()
    {
        debugButton.SceneObject.SetActive(HeartSettings.EnableAdministrator);
        debugButton.OnClick.Add(() => panel.SetActive(true));
        buttonClose.OnClick.Add(() => panel.SetActive(false));
        buttonReset.OnClick.Add(missionContainer.ResetNewEvent);
        buttonSetLevel.OnClick.Add(() =>
        {
            // The number is added as progress, not taken as a level: from zero, with targets 5 and
            // 10, entering 7 gives the second level with 2.
            if (int.TryParse(currentLevelField.Text, out var number))
                missionContainer.AddTarget(missionContainer.TypeMissionCurrent, number);
        });
    }
}
