namespace Orvane.SceneFlow;

/// For developers: begins a new race, or sets the levels that the player has won in it. The popup shows it when it is
/// opened again.
public class RaceDebug : GameComponent
{
    [Designer] Button buttonClose, buttonReset;
    [Designer] InputField currentLevelField;
    [Designer] RaceContainer raceContainer;

    protected override void OnStarted()
    {
        buttonReset.OnClick.Add(raceContainer.Join);
        buttonClose.OnClick.Add(Close);
    }

    void Close()
    {
        if (currentLevelField.Text != "")
        {
            if (!int.TryParse(currentLevelField.Text, out var points)) return;
            UserData.SetCurrentPointRace(points);
        }
        SceneObject.SetActive(false);
    }
}
