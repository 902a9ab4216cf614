namespace Lavafall;

/// Where the tests find the game's own files. Compiled into every test assembly.
static class Checkout
{
    internal static readonly string Content = Path.Combine(FindTop(), "content");

    static string FindTop()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Lavafall.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
