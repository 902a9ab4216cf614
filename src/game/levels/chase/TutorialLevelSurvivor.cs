/*
 * Pauses the chase countdown through a static event that LevelEnemyChase hears, slides a panel in
 * over a darkened screen after a delay, and lets the countdown go on when the button is pressed.
 */
namespace Orvane.LevelSystem;

/// Explains the level with an enemy at the gate over a dark screen. His countdown rests until the player has understood.
/// Who has played all levels knows it.
public sealed class TutorialLevelSurvivor : GameComponent, IExplains
{
    const float SecondsUntilStart = 1.2f, SecondsToFade = 0.7f, SecondsToSlide = 1, Dimmed = 0.97f, Away = 2000;

    [Designer] UIRect container;
    [Designer] Image fadeBackground;
    [Designer] Button gotItButton;

    readonly List<Tween> tweens = [];

    public static event Action<bool>? pauseLevelSurvivorCountdownEvent;

    public Button GotItButton => gotItButton;

    protected override void OnCreated()
    {
        if (UserData.IsLoopLevel) SceneObject.Destroy();
    }

    protected override void OnStarted()
    {
        gotItButton.OnClick.Add(Hide);
        container.SceneObject.SetActive(false);
        fadeBackground.Color = Color.Black with { A = 0 };
        // Still fully transparent, it catches the pointer already during the 1.2 seconds before
        // Show.
        fadeBackground.CatchesPointer = true;
        // LevelEnemyChase subscribes in its OnCreated; raised before that, the pause would be lost
        // and the seconds would run.
        pauseLevelSurvivorCountdownEvent?.Invoke(true);
        After(SecondsUntilStart, Show);
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    public void Hide()
    {
        // Must follow the pause from OnStarted, or the seconds would stand still.
        pauseLevelSurvivorCountdownEvent?.Invoke(false);
        SceneObject.SetActive(false);
    }

    void Show()
    {
        container.AnchoredPosition = new(Away, 0);
        container.SceneObject.SetActive(true);
        tweens.Add(Tween.Alpha(fadeBackground, Dimmed, SecondsToFade));
        tweens.Add(Tween.AnchoredPosition(container, Vector2.Zero, SecondsToSlide));
    }
}
