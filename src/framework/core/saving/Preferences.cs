namespace Orvane;

/// Small settings of this device, apart from the player's progress: backups and profiles leave them alone.
/// They are read when first asked for and written when the window loses focus.
public static class Preferences
{
    [PerGame] static Dictionary<string, string>? entries;
    [PerGame] static SaveFile? file;

    static Dictionary<string, string> Entries => entries ??= Open();

    public static T Load<T>(string key, T @default) => SaveText.Load(Entries, key, @default);

    public static void Save<T>(string key, T value) => Entries[key] = SaveText.Write(value);

    /// Before the game starts, for what its window needs.
    public static T Peek<T>(string dataFolder, string key, T @default) =>
        SaveText.Load(FileIn(dataFolder).Read() ?? [], key, @default);

    /// Now, and not only when the player turns to something else.
    public static void TrySaveAll()
    {
        var entries = Entries;
        SaveFile.Try(() => file!.Write(SaveText.Write(entries)).GetAwaiter().GetResult());
    }

    static Dictionary<string, string> Open()
    {
        file = FileIn(Runtime.Current.Options.DataFolder);
        Runtime.Current.FocusChanged += hasFocus =>
        {
            if (!hasFocus) TrySaveAll();
        };
        return file.Read() ?? [];
    }

    static SaveFile FileIn(string folder) => new(Path.Combine(folder, "preferences.json"));
}
