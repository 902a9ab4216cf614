namespace Orvane.SceneFlow;

/// The look of a row in a ranking.
public class LeaderboardElementColor
{
    [Designer] public readonly Color colorBackground;
    [Designer] public readonly Color colorText;

    /// In place of the picture that the row has by itself.
    [Designer] public readonly Sprite? background;

    /// For everybody without a place of honour.
    public LeaderboardElementColor() : this(new(0.99f, 0.96f, 0.82f), new(0.68f, 0.3f, 0.01f)) { }

    public LeaderboardElementColor(Color colorBackground, Color colorText) =>
        (this.colorBackground, this.colorText) = (colorBackground, colorText);

    internal void Show(Image row, Text name, Text score)
    {
        if (background != null) row.Sprite = background;
        row.Color = colorBackground;
        name.Color = score.Color = colorText;
    }
}
