using System.Text.Json;

namespace Orvane.Services;

/// What this installation is told about outside services: addresses, keys and switches. They never stand in code.
/// An environment variable such as LAVAFALL_ADJUST_APP_TOKEN goes before "adjust_app_token" in services.json in the
/// data folder. Without either, the game starts and plays normally.
public static class ServiceSettings
{
    [PerGame] static Dictionary<string, string>? entries;
    [PerGame] static bool? simulateMobile;

    /// Lets everything run that otherwise only a phone or tablet does, such as ads and most reports.
    public static bool SimulateMobile
    {
        get => simulateMobile ??= Choice("simulate_mobile", true);
        set => simulateMobile = value;
    }

    /// Empty when nobody has set it.
    public static string Text(string name) =>
        Environment.GetEnvironmentVariable("LAVAFALL_" + name.ToUpperInvariant())
        ?? (entries ??= Read()).GetValueOrDefault(name, "");

    /// One of the names of an enum, or true or false.
    internal static T Choice<T>(string name, T @default) where T : struct
    {
        var text = Text(name);
        if (text == "") return @default;
        if (typeof(T) == typeof(bool) && bool.TryParse(text, out var on)) return (T)(object)on;
        if (typeof(T).IsEnum && Enum.TryParse<T>(text, ignoreCase: true, out var value)) return value;
        Log.Warning($"The setting {name} can't be \"{text}\"; {@default} is used. "
            + $"It may be {(typeof(T).IsEnum ? string.Join(", ", Enum.GetNames(typeof(T))) : "true or false")}.");
        return @default;
    }

    static Dictionary<string, string> Read()
    {
        var file = Path.Combine(Runtime.Current.Options.DataFolder, "services.json");
        try { return TextTable.Read(file); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"The settings in {file} are not used, because they can't be read: {failure.Message}");
            return [];
        }
    }
}
