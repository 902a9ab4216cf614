using System.Globalization;

namespace Orvane.SceneFlow;

/// Every country with its flag.
public class CountryCollection : DataAsset
{
    [Designer] readonly CountryData[] collection = [];

    public CountryData[] Collection => collection;

    /// By its two letters. An unknown text stands for the first country, one that the list lacks for the US.
    public CountryData Get(string code)
    {
        // IsDefined wants a name as it stands; Parse alone would take numbers, too.
        var index = Enum.IsDefined(typeof(ECountryCode), code) ? (int)Enum.Parse<ECountryCode>(code) : 0;
        return collection[index < collection.Length ? index : (int)ECountryCode.US];
    }

    /// As a reader looks for them: by name, the player's own before all others. Only those with the typed letters, marks or not.
    public List<CountryData> Find(string typed, CountryData own)
    {
        var letters = CultureInfo.InvariantCulture.CompareInfo;
        var found = new List<CountryData>(collection).FindAll(country =>
            letters.IndexOf(country.name, typed.Trim(), CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace) >= 0);
        found.Sort((a, b) => a == own ? -1 : b == own ? 1 : letters.Compare(a.name, b.name, CompareOptions.IgnoreCase));
        return found;
    }
}

public class CountryData
{
    [Designer] public readonly ECountryCode code;
    [Designer] public readonly Sprite icon;

    /// The same in all languages.
    [Designer] public readonly string name;
}
