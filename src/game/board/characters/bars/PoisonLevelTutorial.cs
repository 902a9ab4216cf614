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
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;

    readonly List<Tween> tweens = [];
    bool isRead;

    /// He has seen it, and a tap puts it away.
    internal bool IsClickable { get; private set; }

    public static event Action<bool>? pauseHealthBarEvent;

    Transform Sign => board ?? text.Transform;

    protected static void PauseHealthBar(bool isPaused) => pauseHealthBarEvent?.Invoke(isPaused);

    protected override void OnCreated() => Listen(winLevelEvent, loseLevelEvent, PutAway);

    protected override void OnStarted()
    {
        if (board == null) ((UIRect)text.Transform).SizeDelta = canvas.Rect.Size * new Vector2(0.8f, 0.1f);
        container.SceneObject.SetActive(true);
        Sign.SceneObject.SetActive(false);
        fadeBackground.Color = Color.Black with { A = 0 };
        tweens.Add(Tween.Delay(SecondsUntilStart, Show, this));
    }

    protected override void OnDisabled() => CommonUtil.StopAllTweens(tweens);

    protected override void Tick()
    {
        // The tap that puts it away pulls no pin behind it.
        if (isRead && !Pointer.IsHeld) fadeBackground.CatchesPointer = false;
        if (!IsClickable || !Pointer.WentDown) return;
        PauseHealthBar(false);
        PutAway();
    }

    void PutAway()
    {
        IsClickable = false;
        isRead = true;
        CommonUtil.StopAllTweens(tweens);
        tweens.Add(Tween.LocalPositionX(Sign, Away, SlideSeconds));
        tweens.Add(Tween.Alpha(fadeBackground, 0, FadeSeconds).OnComplete(() =>
        {
            container.SceneObject.Destroy();
            SceneObject.Destroy();
        }));
    }

    void Show()
    {
        fadeBackground.CatchesPointer = true;
        Sign.LocalPosition = Sign.LocalPosition with { X = canvas.Rect.Width };
        Sign.SceneObject.SetActive(true);
        tweens.Add(Tween.LocalPositionX(Sign, 0, SlideSeconds));
        tweens.Add(Tween.Alpha(fadeBackground, Dimmed, FadeSeconds).OnComplete(() =>
        {
            PauseHealthBar(true);
            IsClickable = true;
        }));
    }
}
