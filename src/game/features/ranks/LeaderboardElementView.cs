namespace Orvane.SceneFlow;

/// A player's row in a leaderboard.
public class LeaderboardElementView : RankRow
{
    const float Tallest = 1.6f;

    [Designer] Image? imgIconTarget;
    [Designer] SceneObject decor;
    [Designer] Color colorTextPositionYou = Color.White, colorTextPositionNormal = Color.White;

    public void Init(int rank, Sprite? icon, string userName, int score, LeaderboardElementColor color, bool isYou,
        Sprite avatarIcon, Sprite? miniIcon)
    {
        Show(rank, icon, userName, score, color, isYou, avatarIcon);
        // Of whoever is tall, the plate shows head and shoulders.
        var (wide, seen) = (imgAvatar.Rect.Size.X, avatarIcon.Bounds);
        imgAvatar.Rect.Size = new(wide, wide * Math.Clamp(seen.Height / seen.Width, 1, Tallest));
        txtRank.Color = isYou ? colorTextPositionYou : IsHonoured(rank) ? Color.White : colorTextPositionNormal;
        if (imgIconTarget != null && miniIcon != null) imgIconTarget.Sprite = miniIcon;
        decor.SetActive(IsHonoured(rank));
    }
}
