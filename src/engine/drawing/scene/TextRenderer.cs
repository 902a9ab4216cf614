using Lavafall.Engine.Lettering;

namespace Lavafall.Engine;

/// Words and numbers on the board: the bonus on a pin, the counter of a box. The text lies around its object's place,
/// or where the object's picture has room for it. It can be read on a mirrored object too.
public sealed class TextRenderer : Renderer
{
    const float Unit = 1 / Screen.UnitsPerWorldUnit;

    [Designer] string text = "";
    [Designer] float size = 0.5f;
    [Designer] FontFace face = FontFace.Heavy;
    [Designer] TextLook look;
    [Designer] TextAlign align = TextAlign.Center;

    /// Lines are no wider than this; 0 for a single line.
    [Designer] float width;

    /// Letters are smaller where all lines together would be higher than this; 0 for as many as there are.
    [Designer] float height;
    TextBlock? block;

    public string Text
    {
        get => text;
        set
        {
            text = value;
            block?.Set(value);
        }
    }

    /// The height of the letters' line, in own units.
    public float Size { get => size; set => size = value; }

    public FontFace Face { get => face; set => face = value; }

    public override Rect Bounds
    {
        get
        {
            var ink = Block.Bounds;
            return new Rect((ink.Left + Start) * Unit, -(ink.Bottom + Top) * Unit, ink.Width * Unit, ink.Height * Unit)
                .Transformed(Place);
        }
    }

    internal override void Paint(WorldPainter painter)
    {
        if (text == "") return;
        var canvas = painter.BeginOwn(Matrix3x2.CreateScale(Unit, -Unit) * Place);
        Block.Draw(canvas, Start, Top, Tint.A);
        painter.EndOwn();
    }

    protected internal override void OnDestroyed() => block?.Dispose();

    Matrix3x2 Place
    {
        get
        {
            var toWorld = Transform.ToWorld;
            var room = GetComponent<SpriteRenderer>()?.Sprite?.TextArea;
            return Matrix3x2.CreateScale(toWorld.GetDeterminant() < 0 ? -1 : 1, 1)
                * Matrix3x2.CreateTranslation(room?.Center ?? Vector2.Zero) * toWorld;
        }
    }

    /// Where the left edge of the lines lies, in units of the text.
    float Start => -width / Unit * (int)align / 2;

    float Top => -height / Unit / 2;

    TextBlock Block
    {
        get
        {
            if (block == null)
            {
                block = new(Runtime.Current.Fonts);
                block.Set(text);
            }
            (block.Size, block.Face, block.Align) = (size / Unit, face, align);
            block.Width = width > 0 ? width / Unit : float.PositiveInfinity;
            (block.AutoSize, block.Height) = height > 0 ? (true, height / Unit) : (false, float.PositiveInfinity);
            block.Style = look.In(Color);
            return block;
        }
    }
}
