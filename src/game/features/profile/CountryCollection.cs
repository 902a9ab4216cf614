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
}

public class CountryData
{
    [Designer] public readonly ECountryCode code;
    [Designer] public readonly Sprite icon;

    /// The same in all languages.
    [Designer] public readonly string name;
}
