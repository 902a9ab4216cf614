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
            Lamp = Numbers(Text(root, "light"));
            LampColor = Text(root, "light-color");
            Parts = ReadParts(root);
        }
        catch (Exception problem)
        {
            svg.Dispose();
            throw Mistake(problem.Message, (problem.GetBaseException() as XmlException)?.LineNumber ?? 0);
        }
    }

    /// It fills half a screen or more. Only its beginning is read.
    internal static bool IsLarge(string path)
    {
        using var file = XmlReader.Create(path);
        file.MoveToContent();
        return Numbers(file.GetAttribute("viewBox")?.Replace(' ', ',')) is [_, _, var width, var height]
            && width * height > ViewFit.Width * ViewFit.Height / 2;
    }

    public sealed record Part(string Name, string? Parent, SKPoint? Joint, Band? Band);

    /// What has one outline and one shade of its own, in drawing units.
    public readonly record struct Shape(SKPicture Picture, float Ink, float Volume);

    public SKRect View { get; }

    /// The picture ends at its view and joins others there.
    public bool Crop { get; }
    public float[]? TextArea { get; }

    /// Where it shines, and how far.
    public float[]? Lamp { get; }
    public string? LampColor { get; }
    public List<(Part Part, IReadOnlyList<Shape> Shapes)> Parts { get; }

    public void Dispose() => svg.Dispose();

    ContentException Mistake(string text, int line = 0) => new([new(path, line, "", text)]);

    List<(Part, IReadOnlyList<Shape>)> ReadParts(SvgDocument root)
    {
        var parts = new List<(Part, IReadOnlyList<Shape>)>();
        foreach (var child in root.Children)
            if (child is SvgGroup { ID: not null } group) parts.Add((ReadPart(group), ReadShapes(group)));
            else if (child is SvgVisualElement)
                return [(new(Path.GetFileNameWithoutExtension(path), null, null, null), [new(svg.Picture!, 0, 0)])];
        return parts;
    }

    static Part ReadPart(SvgGroup group)
    {
        var joint = Numbers(Text(group, "pivot"));
        return new(group.ID, Text(group, "parent"), joint == null ? null : new(joint[0], joint[1]),
            ReadBand(Text(group, "tile")));
    }

    /// A group without a styled shape is one shape.
    List<Shape> ReadShapes(SvgGroup group)
    {
        var shapes = new List<(SvgElement Element, float Ink, float Volume)>();
        foreach (var child in group.Children)
            if (child is SvgVisualElement) shapes.Add((child, Number(Text(child, "ink")), Number(Text(child, "vol"))));
        if (!shapes.Exists(static shape => shape.Ink > 0 || shape.Volume > 0) && shapes.Count > 0) shapes = [(group, 0, 0)];
        return shapes.ConvertAll(shape => new Shape(Record(shape.Element), shape.Ink, shape.Volume));
    }

    SKPicture Record(SvgElement element) => svg.CreateRetainedScenePicture(element, null)
        ?? throw new FormatException($"the {element.GetType().Name} {element.ID} in {element.Parent?.ID} can't be drawn");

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
