/*
 * Fills one leaderboard row: the inherited Show takes the shared values, then Init sets rank
 * colour, small icon and decor.
 */
namespace Orvane.SceneFlow;

/// A player's row in a leaderboard.
public class LeaderboardElementView : RankRow
{
    [Designer] Image? imgIconTarget;
    [Designer] SceneObject decor;
    [Designer] Color colorTextPositionYou = Color.White, colorTextPositionNormal = Color.White;

    /// <summary>
    /// `rank` counts from 1; LeaderboardTable passes 0 for an entry without points.
    /// </summary>
    public void Init(int rank, Sprite? icon, string userName, int score, LeaderboardElementColor color, bool isYou,
        Sprite avatarIcon, Sprite? miniIcon)
    {
        Show(rank, icon, userName, score, color, isYou, avatarIcon);
        // Being the player outweighs honour: in an honoured place his number isn't white, though
        // decor still shows.
        txtRank.Color = isYou ? colorTextPositionYou : IsHonoured(rank) ? Color.White : colorTextPositionNormal;
        if (imgIconTarget != null && miniIcon != null) imgIconTarget.Sprite = miniIcon;
        decor.SetActive(IsHonoured(rank));
    }
}
