using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Orvane.SceneFlow;

/// How far a backup is, read from its bytes. The present progress is compared in the same form.
public sealed record SavedState(int Level, long CoinsEarned)
{
    /// Null when the bytes hold no progress.
    public static SavedState? Read(byte[] backup)
    {
        try
        {
            var entries = JsonSerializer.Deserialize<Dictionary<string, string>>(Encoding.Unicode.GetString(backup));
            return entries == null ? null : new(
                int.CreateSaturating(Number("current_level_index") + Number("loop_level_cache_played") + 1),
                Number("total_achieved_coin"));

            long Number(string key) =>
                long.TryParse(entries.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var number) ? number : 0;
        }
        catch (JsonException) { return null; }
    }

    /// The shown level decides, then what has been earned in coins. What has been bought doesn't count.
    public bool IsFurtherThan(SavedState other) =>
        (Level, CoinsEarned).CompareTo((other.Level, other.CoinsEarned)) > 0;
}
