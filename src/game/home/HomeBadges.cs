namespace Orvane.SceneFlow;

/// A badge at home means one thing: something lies behind it that the player only has to take. A few are seen at a time, first
/// those that bring most. When he has taken what is behind one, the next one comes. The first one beats, and so leads him from
/// one to the next.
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
        var seen = 0;
        foreach (var badge in badges)
        {
            var isSeen = badge.IsActiveAndEnabled && seen < Most;
            badge.Alpha = isSeen ? 1 : 0;
            badge.Transform.SetScale(isSeen && seen == 0
                ? 1 + BeatSize * MathF.Abs(MathF.Sin((float)(Time.PreciseNow % 2 * Math.PI))) : 1);
            if (isSeen) seen++;
        }
    }
}
