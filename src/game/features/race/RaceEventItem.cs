namespace Orvane.SceneFlow;

/// A track of the race: who flies there, his plane, and at the finish his rank. Somebody of a lower rank arrives later.
public class RaceEventItem : GameComponent
{
    const float LaterByRank = 0.2f;

    [Designer] Image _avatarImage;
    [Designer] Text _textName;
    [Designer] LocaleTextComponent textWins;
    [Designer] Transform racePos, startPos, endPos;
    [Designer] float minTime = 1;
    [Designer] string[] ListSkinPlane;
    [Designer] Sprite[] ListRank;
    [Designer] Image rankBadge;
    [Designer] SkeletalGraphic skePlane;

    int rank, goal;
    float from, to, speed, target;

    public void Init(string name, AvatarUnit avatar, float previousLevel, float currentLevel, int currentRank, int colorOrder,
        int numTarget)
    {
        (_textName.Value, _avatarImage.Sprite) = (name, avatar.icon);
        (from, to, rank, goal) = (previousLevel, currentLevel, currentRank, numTarget);
        textWins.UpdateArgs($"{(int)currentLevel}");
        skePlane.ChangeSkin(ListSkinPlane[colorOrder]);
        rankBadge.SceneObject.SetActive(false);
        SceneObject.SetActive(true);
    }

    /// Shows the plane where it was seen last, and lets it fly on to where it is now.
    public void Move()
    {
        if (!SceneObject.ActiveSelf) return;
        Place(XOf(from));
        skePlane.SceneObject.SetActive(true);
        target = XOf(to);
        speed = (target - XOf(from)) / (minTime + rank * LaterByRank);
        if (speed == 0) ShowRank();
    }

    protected override void FixedTick()
    {
        if (speed == 0) return;
        var next = racePos.LocalPosition.X + Time.FixedDelta * speed;
        var hasArrived = speed > 0 ? next >= target : next <= target;
        Place(hasArrived ? target : next);
        if (!hasArrived) return;
        speed = 0;
        ShowRank();
    }

    /// He flies on a little, and is seen to. At the finish he has his rank.
    public void FlyTo(float level)
    {
        if (speed == 0 && to < goal) Place(XOf(to = level));
    }

    float XOf(float level) => float.Lerp(startPos.LocalPosition.X, endPos.LocalPosition.X, level / goal);

    void Place(float x) => racePos.LocalPosition = racePos.LocalPosition with { X = x };

    void ShowRank()
    {
        if (to < goal) return;
        rankBadge.Sprite = ListRank[rank];
        rankBadge.SceneObject.SetActive(true);
        Tween.PunchScale(rankBadge.Transform, new(0.4f));
    }
}
