namespace Orvane.UI;

/// Answers a tap on what can't be used yet: a bubble beside it says what opens it, or where the missing coins come from. There
/// is one at a time, and the next tap takes it away.
public class AnswerBubble : UntilTouched
{
    const string Template = "answer_bubble";
    const float PopTime = 0.2f;

    /// From the edge of the screen, and above the middle of which the bubble hangs below the thing.
    const float Edge = 24, HeightToHang = 500;

    /// Of the tail over the edge of the bubble, so that they look like one.
    const float Overlap = 8;

    [PerGame] static AnswerBubble? shown;

    /// Beside the words.
    const float Margins = 104;

    /// Of a bubble that stands beside the thing.
    const float Narrow = 400;

    /// Most of it is above its tail: it says something, and whoever stands below keeps his hat in sight.
    const float TailOfNarrow = 0.2f;

    [Designer] UIRect tail, body;
    [Designer] Text text;

    /// The touch may open something: the bubble is gone before that lies under it.
    protected override float FadeTime => 0.1f;

    /// Who hasn't asked for it may want to see what is behind: then it goes by itself after so many seconds. And what is next to
    /// the thing can stay in sight, as the bubble may stand so far away from it, and its tail so far from the middle of the screen.
    public static void Say(Transform about, string words, float secondsToStay = float.PositiveInfinity, float distance = 0, float fromMiddle = 0)
    {
        Hush();
        shown = Content.Make(Template).GetComponent<AnswerBubble>()!;
        shown.secondsToStay = secondsToStay;
        shown.Show((UIRect)about, words, distance, fromMiddle);
    }

    /// For what hangs at an edge of the screen, with others above and below it: the bubble stands beside it, toward the middle.
    public static void SayBeside(Transform about, string words, float secondsToStay)
    {
        Hush();
        shown = Content.Make(Template).GetComponent<AnswerBubble>()!;
        shown.secondsToStay = secondsToStay;
        shown.StandBeside((UIRect)about, words);
    }

    /// Before something comes over what it speaks of.
    public static void Hush() => shown.Alive()?.Go();

    void Show(UIRect about, string words, float distance, float fromMiddle)
    {
        Write(words, body.SizeDelta.X);
        var (middle, half) = (about.Rect.Center, new Vector2(0, about.Rect.Size.Y / 2));
        var isBelow = about.TransformPoint(middle).Y * Screen.UnitsPerWorldUnit > HeightToHang;
        tail.Position = new(about.TransformPoint(isBelow ? middle - half : middle + half), 0);
        tail.LocalScale = new(1, isBelow ? -1 : 1, 1);
        tail.AnchoredPosition += new Vector2(0, isBelow ? -distance : distance);
        var x = tail.AnchoredPosition.X;
        if (MathF.Abs(x) < fromMiddle) tail.SetAnchoredPositionX(MathF.CopySign(fromMiddle, x));
        var most = (Screen.Width - body.Size.X) / 2 - Edge;
        body.Pivot = new(0.5f, isBelow ? 1 : 0);
        body.AnchoredPosition = tail.AnchoredPosition with { X = Math.Clamp(tail.AnchoredPosition.X, -most, most) }
            + new Vector2(0, (isBelow ? -1 : 1) * (tail.Size.Y - Overlap));
    }

    void StandBeside(UIRect about, string words)
    {
        Write(words, Narrow);
        var way = about.Position.X < 0 ? 1 : -1;
        tail.Position = new(about.TransformPoint(about.Rect.Center + new Vector2(way * 2, 1) * about.Rect.Size / 4), 0);
        tail.LocalEulerAngles = new(0, 0, -90 * way);
        body.Pivot = new(way > 0 ? 0 : 1, TailOfNarrow);
        body.AnchoredPosition = tail.AnchoredPosition + new Vector2(way * (tail.Size.Y - Overlap), 0);
    }

    void Write(string words, float widest)
    {
        text.Value = words;
        body.SizeDelta = body.SizeDelta with { X = Math.Min(widest, text.PreferredWidth + Margins) };
        Tween.Custom(0, 1, PopTime, alpha => group.Alpha = alpha, this);
    }
}
