using System.Globalization;
using System.Xml;
using SkiaSharp;
using Svg;
using Svg.Skia;

namespace Lavafall.Engine.Drawing;

/// One SVG file of the art kit. Each of its top-level groups is a part: it can move, or have things between itself
/// and the next one. A file without such groups is one part.
sealed class ArtFile : IDisposable
{
    readonly string path;
    readonly SKSvg svg = new();

    public ArtFile(string path, byte[] content)
    {
        this.path = path;
        try
        {
            using var stream = new MemoryStream(content);
            if (svg.Load(stream) == null) throw new FormatException("it holds no picture");
            var root = svg.SourceDocument!;
            View = SKRect.Create(root.ViewBox.MinX, root.ViewBox.MinY, root.ViewBox.Width, root.ViewBox.Height);
            if (View.Width <= 0 || View.Height <= 0) throw new FormatException("it needs a viewBox");
            Crop = Text(root, "crop") == "view";
            TextArea = Numbers(Text(root, "text"));
            Parts = ReadParts(root);
        }
        catch (Exception problem)
        {
            svg.Dispose();
            throw Mistake(problem.Message, (problem.GetBaseException() as XmlException)?.LineNumber ?? 0);
        }
    }

    public sealed record Part(string Name, string? Parent, SKPoint? Joint, Band? Band, IReadOnlyList<Shape> Shapes);

    /// What has one outline and one shade of its own, in drawing units.
    public readonly record struct Shape(SvgElement Element, float Ink, float Volume);

    public SKRect View { get; }

    /// The picture ends at its view and joins others there.
    public bool Crop { get; }
    public float[]? TextArea { get; }
    public List<Part> Parts { get; }

    public void Draw(Shape shape, SKCanvas canvas)
    {
        if (shape.Element is SvgDocument)
        {
            canvas.DrawPicture(svg.Picture);
            return;
        }
        using var picture = svg.CreateRetainedScenePicture(shape.Element, null)
            ?? throw Mistake($"the {shape.Element.GetType().Name} {shape.Element.ID} in {shape.Element.Parent?.ID} "
                + "can't be drawn");
        canvas.DrawPicture(picture);
    }

    public void Dispose() => svg.Dispose();

    ContentException Mistake(string text, int line = 0) => new([new(path, line, "", text)]);

    List<Part> ReadParts(SvgDocument root)
    {
        var parts = new List<Part>();
        foreach (var child in root.Children)
            if (child is SvgGroup { ID: not null } group) parts.Add(ReadPart(group));
            else if (child is SvgVisualElement)
                return [new(Path.GetFileNameWithoutExtension(path), null, null, null, [new(root, 0, 0)])];
        return parts;
    }

    static Part ReadPart(SvgGroup group)
    {
        var shapes = new List<Shape>();
        var styled = false;
        foreach (var child in group.Children)
        {
            if (child is not SvgVisualElement) continue;
            var shape = new Shape(child, Number(Text(child, "ink")), Number(Text(child, "vol")));
            styled |= shape.Ink > 0 || shape.Volume > 0;
            shapes.Add(shape);
        }
        var joint = Numbers(Text(group, "pivot"));
        return new(group.ID, Text(group, "parent"), joint == null ? null : new(joint[0], joint[1]),
            ReadBand(Text(group, "tile")), styled || shapes.Count == 0 ? shapes : [new(group, 0, 0)]);
    }

    static Band? ReadBand(string? text)
    {
        if (text == null) return null;
        var numbers = Numbers(text[2..])!;
        return new(text[0] == 'y', numbers[0], numbers[1]);
    }

    static string? Text(SvgElement element, string name) =>
        element.CustomAttributes.TryGetValue("data-" + name, out var text) ? text : null;

    static float Number(string? text) => text == null ? 0 : float.Parse(text, CultureInfo.InvariantCulture);

    static float[]? Numbers(string? text) => text == null ? null : Array.ConvertAll(text.Split(','), Number);
}
