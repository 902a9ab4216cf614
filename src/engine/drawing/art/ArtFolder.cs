namespace Lavafall.Engine.Drawing;

/// How the pictures of one folder of the art kit are baked. `Scale` is the number of view units of one drawing unit,
/// and also of pixels: sheets are made for a window of 1080 x 1920 pixels.
sealed record ArtFolder(string Path, float Scale = 1)
{
    static readonly ArtFolder[] all =
    [
        new("pieces") { Together = true, Index = "pieces.json" },
        new("ui") { Together = true, KeepView = true, Index = "slices.json" },
        new("rigs", 0.92f) { IsSeenClose = true, Stands = true },
        new("outfits") { IsSeenClose = true },
        new("backdrops") { Index = "backdrops.json" },
        new("avatars") { Together = true },
        new("flags", 0.2f) { Together = true, KeepView = true },
    ];

    /// All pictures of the folder share their sheets. Otherwise each file has its own, loaded when it is needed.
    public bool Together { get; init; }

    /// Pictures keep their blank margins, from which their nine-slice borders are measured.
    public bool KeepView { get; init; }

    /// Figures, which the camera and some screens show larger than they stand on a board.
    public bool IsSeenClose { get; init; }

    /// Figures whose pivot is the ground below their middle.
    public bool Stands { get; init; }

    /// The file with scales and borders.
    public string? Index { get; init; }

    public static ArtFolder Of(string folder)
    {
        foreach (var entry in all)
            if (folder == entry.Path || folder.StartsWith(entry.Path + "/", StringComparison.Ordinal)) return entry;
        return new(folder);
    }
}
