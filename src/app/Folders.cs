namespace Lavafall.Program;

/// Where the program finds its content and keeps the player's progress.
static class Folders
{
    /// Beside the program when installed, at the top of the checkout while developing.
    internal static string Content()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, "layers.json"))) return content;
        }
        throw new DirectoryNotFoundException(
            $"The folder content/ was found neither in {AppContext.BaseDirectory} nor above it.");
    }

    internal static string Data() => Path.Combine(Environment.GetFolderPath(
        Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Lavafall");

    /// Who only looks at a level doesn't lose the one that he has reached.
    internal static string TrialData() => Path.Combine(Data(), "trial");
}
