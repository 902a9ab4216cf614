namespace Orvane.SceneFlow;

/// One thing at a time: of all badges that call from home, only a few are seen, those that bring most. The others wait until
/// the player has answered these. The first one beats, and so leads him from one to the next.
public class HomeBadges : GameComponent
{
    const int Most = 3;
    const float BeatSize = 0.2f;

    /// What hangs at home, by the names of the templates. What brings most comes first.
    [Designer] readonly string[] order = [];
    [Designer] HomeFeatures features;

    readonly List<Image> badges = [];

    protected override void OnStarted()
    {
        foreach (var name in order)
            badges.Add(BadgeOf(name) ?? throw new InvalidOperationException($"No {name} with a badge hangs at home."));
    }

    Image? BadgeOf(string name) =>
        features.Entries.Find(entry => entry.SceneObject.Name == name) is { } feature
            ? EditorUtil.GetAllChildren(feature.SceneObject).Find(part => part.Name == "badge")?.GetComponent<Image>() : null;

    /// After they have looked whether they have something to call for.
    protected override void LateTick()
    {
        var room = Most;
        foreach (var badge in badges)
        {
            if (!badge.IsActiveAndEnabled) continue;
            badge.Transform.SetScale(room == Most ? 1 + BeatSize * MathF.Abs(MathF.Sin((float)(Time.PreciseNow % 2 * Math.PI))) : 1);
            badge.Alpha = room-- > 0 ? 1 : 0;
        }
    }
}
