using Lavafall.Engine;

namespace Orvane;

/// Small settings of this device, apart from the player's progress: backups and profiles leave them alone.
/// They are read when first asked for and written when the window loses focus.
public static class Preferences
{
    [PerGame] static Dictionary<string, string>? entries;

    static Dictionary<string, string> Entries => entries ??= Open();

    public static T Load<T>(string key, T @default) => SaveText.Load(Entries, key, @default);

    public static void Save<T>(string key, T value) => Entries[key] = SaveText.Write(value);

    static Dictionary<string, string> Open()
    {
        var file = new SaveFile(Path.Combine(Runtime.Current.Options.DataFolder, "preferences.json"));
        var read = file.Read() ?? [];
        Runtime.Current.FocusChanged += hasFocus =>
        {
            if (!hasFocus) SaveFile.Try(() => file.Write(SaveText.Write(read)));
        };
        return read;
    }
}
