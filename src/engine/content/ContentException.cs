namespace Lavafall.Engine;

/// Something wrong in a content file, and where: "pieces/pin.json(4): pin.PinNormal.speed: ...". Sounds and fonts have
/// no lines.
public sealed record ContentMistake(string File, int Line, string Where, string Text)
{
    public override string ToString() =>
        $"{File}{(Line > 0 ? $"({Line})" : "")}: {(Where == "" ? "" : Where + ": ")}{Text}";
}

/// Content that can't be used, with every mistake that was found in it.
public sealed class ContentException(IReadOnlyList<ContentMistake> mistakes) : Exception(string.Join("\n", mistakes))
{
    public IReadOnlyList<ContentMistake> Mistakes { get; } = mistakes;
}
