namespace Orvane.SceneFlow;

/// What a row of every ranking shows of a player.
public abstract class RankRow : GameComponent
{
    const int PlacesOfHonour = 3;

    /// Of who is taller, in his widths, the plate shows head and shoulders.
    const float Tallest = 1.6f;

    [Designer] protected Text txtRank;
    [Designer] Text txtUserName, txtScore;
    [Designer] Image imgAvatar, imgCountry, imgForcegound;

    /// What only the player's own row has.
    [Designer] SceneObject you;

    /// Ranks count from 1; 0 is none yet.
    internal static Sprite? MedalOf(int rank, Sprite[] medals) => rank > 0 && rank <= medals.Length ? medals[rank - 1] : null;

    protected static bool IsHonoured(int rank) => rank is > 0 and <= PlacesOfHonour;

    /// `icon` is the flag, if the player has told his country. His name has been made safe to show.
    protected void Show(int rank, Sprite? icon, string userName, int score, LeaderboardElementColor color, bool isYou,
        Sprite avatarIcon)
    {
        txtRank.Value = rank > 0 ? $"{rank}" : "–";
        txtUserName.Value = userName;
        txtScore.Value = $"{score}";
        color.Show(imgForcegound, txtUserName, txtScore);
        imgCountry.SceneObject.SetActive(icon != null);
        imgCountry.Sprite = icon;
        imgAvatar.Sprite = avatarIcon;
        var (wide, seen) = (imgAvatar.Rect.Size.X, avatarIcon.Bounds);
        imgAvatar.Rect.Size = new(wide, wide * Math.Clamp(seen.Height / seen.Width, 1, Tallest));
        you.SetActive(isYou);
        if (GetComponent<Shine>() is { } shine) shine.Enabled = IsHonoured(rank);
    }
}
