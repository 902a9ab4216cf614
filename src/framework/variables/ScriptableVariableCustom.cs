using System.Globalization;

namespace Orvane;

/// Base of assets that keep several values in the save store, each under the identifier followed by a name.
public abstract class ScriptableVariableCustom : DataAsset
{
    public string Guid => Id;

    protected T Load<T>(string name, T @default = default!) => Data.Load(Guid + name, @default);
    protected void Save<T>(string name, T value) => Data.Save(Guid + name, value);

    protected DateTime LoadTime(string name, string @default) => ReadTime(Guid + name, @default);

    /// A saved date and time in the player's own time. A text that is none counts as long past.
    protected static DateTime ReadTime(string key, string @default) =>
        DateTime.TryParse(Data.Load(key, @default), CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out var time)
            ? time : DateTime.MinValue;
}
