namespace Lavafall;

/// Explains the level with the poisoned hero over a dimmed board. His countdown rests while the player reads; a tap puts
/// the explanation away, and so does the end of the level.
public class PoisonLevelTutorial : GameComponent
{
    const float SecondsUntilStart = 1, FadeSeconds = 0.7f, SlideSeconds = 0.6f, Dimmed = 0.8f, Away = 2000;

    [Designer] UIRect canvas;
    [Designer] UIRect container;
    [Designer] Image fadeBackground;
    [Designer] Text text;
    /// What carries the text; without it, that comes by itself, as wide as the screen allows.
    [Designer] Transform? board;
    [Designer] TapToContinue tapToContinue;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;

    readonly List<Tween> tweens = [];

    public static event Action<bool>? pauseHealthBarEvent;

    Transform Sign => board ?? text.Transform;

    protected static void PauseHealthBar(bool isPaused) => pauseHealthBarEvent?.Invoke(isPaused);

    protected override void OnCreated()
    {
        Listen(winLevelEvent, loseLevelEvent, PutAway);
        tapToContinue.Tapped += () =>
        {
            PauseHealthBar(false);
            PutAway();
        };
    }

    protected override void OnStarted()
    {
        if (board == null) ((UIRect)text.Transform).SizeDelta = canvas.Rect.Size * new Vector2(0.8f, 0.1f);
        container.SceneObject.SetActive(true);
        Sign.SceneObject.SetActive(false);
        fadeBackground.Color = Color.Black with { A = 0 };
        tweens.Add(Tween.Delay(SecondsUntilStart, Show, this));
    }

    protected override void OnDisabled() => CommonUtil.StopAllTweens(tweens);

    void PutAway()
    {
        CommonUtil.StopAllTweens(tweens);
        tweens.Add(Tween.LocalPositionX(Sign, Away, SlideSeconds));
        tweens.Add(Tween.Alpha(fadeBackground, 0, FadeSeconds));
        tapToContinue.Leave(FadeSeconds);
    }

    void Show()
    {
        tapToContinue.Cover();
        PauseHealthBar(true);
        Sign.LocalPosition = Sign.LocalPosition with { X = canvas.Rect.Width };
        Sign.SceneObject.SetActive(true);
        tweens.Add(Tween.LocalPositionX(Sign, 0, SlideSeconds));
        tweens.Add(Tween.Alpha(fadeBackground, Dimmed, FadeSeconds));
    }
}
