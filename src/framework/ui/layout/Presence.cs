namespace Orvane.UI;

/// How a part of a screen comes and goes: softly, and in nobody's way. It can be touched as soon as it comes, and no more when
/// it goes.
public static class Presence
{
    static readonly TweenOptions softly = new(0.15f) { Unscaled = true };

    public static void Come(this SceneObject part)
    {
        var group = GroupOf(part);
        if (!part.ActiveSelf) group.Alpha = 0;
        part.SetActive(true);
        group.BlocksPointers = true;
        Tween.Alpha(group, 1, softly);
    }

    /// Switched off then, and otherwise as it was.
    public static void Go(this SceneObject part, Action? gone = null) => part.Fade().OnComplete(() =>
    {
        part.SetActive(false);
        var group = part.GetComponent<CanvasGroup>()!;
        (group.Alpha, group.BlocksPointers) = (1, true);
        gone?.Invoke();
    });

    /// Its place stays empty.
    public static Tween Fade(this SceneObject part)
    {
        var group = GroupOf(part);
        group.BlocksPointers = false;
        return Tween.Alpha(group, 0, softly);
    }

    static CanvasGroup GroupOf(SceneObject part)
    {
        var group = part.GetComponent<CanvasGroup>() ?? part.AddComponent<CanvasGroup>();
        Tween.StopAll(group);
        return group;
    }
}
