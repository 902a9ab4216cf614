using Lavafall.Engine.Lettering;

namespace Lavafall.Engine;

/// Words in the interface, with `<color=...>` and `<icon=...>` in them if need be.
public sealed class Text : Graphic, ILayoutElement, IResized
{
    [Designer] string text = "";
    [Designer] float size = 44;
    [Designer] FontFace face = FontFace.Heavy;
    [Designer] TextLook look;
    [Designer] Alignment align = Alignment.Center;
    [Designer] bool wrap = true;

    /// Make long texts smaller until they fit.
    [Designer] bool shrink = true;

    /// For what follows the first line break, such as a question after what has happened.
    [Designer] Color? colorAfterBreak;
    TextBlock? block;

    /// What players have written, their names above all, is no markup: show it through this.
    public static string Plain(string written) => written.Replace("<", "<\u2060");

    public string Value { get => text; set => this.SetAndLayOut(ref text, value); }

    public float FontSize { get => size; set => this.SetAndLayOut(ref size, value); }

    public FontFace Face { get => face; set => this.SetAndLayOut(ref face, value); }
    public bool Wrap { get => wrap; set => this.SetAndLayOut(ref wrap, value); }
    public bool Shrink { get => shrink; set => shrink = value; }
    public TextLook Look { get => look; set => look = value; }
    public Alignment Align { get => align; set => align = value; }

    /// Of the whole text in one line; the height is that of the lines it gets.
    public float PreferredWidth => Block.PreferredSize().X;
    public float PreferredHeight => Block.PreferredSize(wrap ? Rect.Size.X : float.PositiveInfinity).Y;

    /// The laid-out letters, for code that bends or follows them.
    public TextBlock Block => Prepared(block ??= new(Runtime.Current.Fonts));

    internal override Rect PaintedArea
    {
        get
        {
            if (shrink) return Rect.Rect;                        // it stays inside, and measuring hundreds takes time
            var (corner, ink) = (Corner, Block.Bounds);
            return new(corner.X + ink.Left, corner.Y - ink.Bottom, ink.Width, ink.Height);
        }
    }

    Vector2 Corner => new(Rect.Rect.X, Rect.Rect.Max.Y);

    internal override void Paint(in Brush brush)
    {
        if (text == "") return;
        brush.DrawText(Block, new(Corner.X, -Corner.Y), Color.A);
        foreach (var (name, left, top, width) in Block.Icons)
            brush.DrawIcon(name, new(Corner.X + left, Corner.Y - top - width, width, width));
    }

    /// Another width makes other lines, and these another height.
    void IResized.Resized()
    {
        if (wrap) this.LayoutChanged();
    }

    protected internal override void OnDestroyed() => block?.Dispose();

    TextBlock Prepared(TextBlock block)
    {
        block.Set(text);
        (block.Size, block.Face, block.Wrap, block.AutoSize, block.MinSize) = (size, face, wrap, shrink, size * 0.4f);
        (block.Width, block.Height) = (Rect.Size.X, Rect.Size.Y);
        (block.Align, block.Anchor) = ((TextAlign)((int)align % 3), (TextAnchor)((int)align / 3));
        (block.Style, block.ColorAfterBreak) = (look.In(Color), colorAfterBreak);
        return block;
    }
}
