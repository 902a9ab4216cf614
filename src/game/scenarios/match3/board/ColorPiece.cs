namespace Orvane.Match3;

/// The look of a gem that has a colour.
public sealed class ColorPiece : GameComponent
{
    [Designer] ColorSprite[] colorSprites = [];
    [Designer] SpriteRenderer _sprite;

    public ColorType Color { get; private set; }

    /// "red", as it stands before "gems".
    internal LocaleText? ColorName => Array.Find(colorSprites, pair => pair.color == Color)?.name;

    public void SetColor(ColorType newColor)
    {
        Color = newColor;
        foreach (var pair in colorSprites)
            if (pair.color == newColor) _sprite.Sprite = pair.sprite;
    }

    sealed class ColorSprite
    {
        [Designer] internal ColorType color;
        [Designer] internal Sprite sprite;
        [Designer] internal LocaleText name;
    }
}
