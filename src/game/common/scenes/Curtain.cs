namespace Orvane.UI;

/// The curtain that hides every change of scene: two halves of cloth run together, a crown lands on them, and they part again
/// over whatever is there by then. Its hems lag behind and swing, its folds never rest. All of that happens in real time: the
/// game's own may stand still, as behind the settings of a level.
public class Curtain : GameComponent
{
    const float TimeToClose = 0.18f, TimeToOpen = 0.26f;

    /// Whoever tries the same again wants to see it at once.
    const float HurriedPace = 1.5f;

    /// The halves meet so far beyond the middle that a swinging hem leaves no gap. In shares of a half.
    const float Overlap = 0.1f;

    /// The first pictures of a new scene may stumble: it opens with the first that took no longer, or after some time.
    const float SmoothFrame = 0.035f, Patience = 0.15f;

    /// From where the crown falls, and how long it rocks when it has landed.
    const float Height = 1200, TimeToRock = 0.5f;

    [Designer] Cloth left, right;
    [Designer] UIRect crown;

    /// Keeps touches from what it hides; with this colour also from being drawn, when nothing of it can be seen.
    [Designer] Image cover;
    [Designer] Color lining;

    /// What was there until now.
    [Designer] Still still;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] Audio? sound;

    readonly CurtainSwing swing = new();

    /// How far it is closed, from 0 to 1.
    float rail;
    float pace = 1;
    float? waited;

    /// When one has last kept touches from what it hides, in real time.
    [field: PerGame] public static double LastClosed { get; private set; } = double.NegativeInfinity;

    /// It closes, or has closed.
    public bool IsClosed { get; private set; }
    public bool IsAway => !SceneObject.ActiveSelf;

    /// Nothing can be seen of what lies behind: that may change now.
    public bool IsShut => IsClosed && Math.Min(rail, swing.Hem) * (1 + Overlap) >= 1 && crown.AnchoredPosition.Y <= 0;

    public void Close()
    {
        waited = null;
        if (IsClosed) return;
        SceneObject.SetActive(true);
        cover.CatchesPointer = true;
        if (rail <= 0) crown.AnchoredPosition = new(0, Height);
        Run(1, TimeToClose, Ease.OutQuad, crownTo: 0, Ease.InQuad).OnComplete(Land);
    }

    /// As soon as it is shut. What can be seen can be touched.
    public void Open()
    {
        if (IsClosed) waited ??= 0;
    }

    /// The change happens with the end of this frame: who knows what comes needn't wait for the curtain. Until that is shut, the
    /// player sees the last picture of what was there.
    public void Hide(Action change)
    {
        Still.Take();
        App.StartCoroutine(Steps());

        IEnumerator Steps()
        {
            yield return Wait.EndOfFrame;
            if (this == null) yield break;      // the whole scene has gone instead
            change();
            SceneObject.SetActive(true);
            still.SceneObject.SetActive(true);
            (cover.Color, cover.CatchesPointer) = (lining, false);
            yield return null;                  // this one may stumble
            if (this == null) yield break;
            pace = HurriedPace;
            Close();
            cover.CatchesPointer = false;
            Open();
        }
    }

    /// Returns the way of the crown.
    Tween Run(float railTo, float seconds, Ease ease, float crownTo, Ease easeOfCrown)
    {
        IsClosed = railTo > 0;
        playAudioEvent.Play(sound);
        Tween.StopAll(this);
        Tween.StopAll(crown);
        Tween.Custom(rail, railTo, new(seconds / pace) { Ease = ease, Unscaled = true }, to => rail = to, this);
        return Tween.AnchoredPositionY(crown, crownTo, new(seconds / pace) { Ease = easeOfCrown, Unscaled = true });
    }

    void Land()
    {
        swing.Strike();
        crown.LocalScale = new(1.25f, 0.75f, 1);
        Tween.Scale(crown, Vector3.One, new(TimeToRock) { Ease = Ease.OutElastic, Unscaled = true });
    }

    protected override void LateTick()
    {
        if (cover.CatchesPointer) LastClosed = Runtime.Current.Clock.UnscaledNow;
        swing.Follow(rail, Time.UnscaledDelta);
        foreach (var half in (ReadOnlySpan<Cloth>)[left, right])
            (half.Rail, half.Hem, half.Ripple, half.Phase) =
                (rail * (1 + Overlap), swing.Hem * (1 + Overlap), swing.Ripple, swing.Phase);
        if (IsShut) StayShut();
        else if (!IsClosed && Math.Max(rail, swing.Hem) <= 0) Leave();
    }

    void Leave()
    {
        pace = 1;
        SceneObject.SetActive(false);
    }

    void StayShut()
    {
        still.SceneObject.SetActive(false);
        cover.Color = lining;
        if (waited is not { } seconds) return;
        waited = seconds + Time.UnscaledDelta;
        if (seconds > 0 && Time.UnscaledDelta < SmoothFrame || seconds > Patience) Part();
    }

    void Part()
    {
        cover.CatchesPointer = false;
        cover.Color = Color.Clear;
        Run(0, TimeToOpen, Ease.InQuad, crownTo: Height, Ease.InBack);
    }
}
