namespace Orvane.Match3;

/// A page of boards of gems, with the stars that the player has won on each.
public sealed class LevelSelect : GameComponent
{
    internal const string Scene = "samples/LevelSelect";
    const int MostStars = 3;

    [Designer] ButtonPlayerPrefs[] buttons = [];

    protected override void OnStarted()
    {
        foreach (var button in buttons)
        {
            var won = Preferences.Load(button.playerPrefKey, 0);
            for (var star = 1; star <= MostStars; star++)
                button.gameObject.Transform.Find($"star{star}")?.SceneObject.SetActive(won >= star);
        }
    }

    public void OnButtonPress(string levelName) => Runtime.Current.Scenes.Load(levelName);

    sealed class ButtonPlayerPrefs
    {
        [Designer] internal SceneObject gameObject;
        [Designer] internal string playerPrefKey;
    }
}
