namespace Orvane.SceneFlow;

/// A player's row in the ranking of kingdoms. `imageTop` marks the best; the player's own row has its own colours.
public class VillageRankElement : RankRow
{
    [Designer] Image decorTop;

    public void Init(int rank, Sprite? icon, string userName, int score, LeaderboardElementColor color, bool isYou,
        Sprite avatarIcon, Sprite? imageTop)
    {
        Show(rank, icon, userName, score, color, isYou, avatarIcon);
        decorTop.SceneObject.SetActive(imageTop != null);
        decorTop.Sprite = imageTop;
    }
}
