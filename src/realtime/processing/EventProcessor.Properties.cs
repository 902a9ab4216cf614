namespace Quenbys.Analytics;

/// The user's properties, which go out with every event: what the game sets, the client's own, the device and the
/// country.
partial class EventProcessor
{
    JsonFields userProperties;
    readonly JsonFields sdkProperties, installationProperties;
    Func<IReadOnlyDictionary<string, object?>> readDeviceProperties;
    bool deviceRefreshPending;
    bool countryReadPending = true;
    string? cachedCountry, pendingCountry;               // stored; learned, but not stored yet

    /// The same object as long as nothing changes.
    internal JsonFields UserProperties => userProperties;

    internal string? GetDeviceModel() => userProperties.GetString("device.mobile_model_name");
    internal string? GetUserPseudoId() => userProperties.GetString("user_pseudo_id");
    internal string GetCountry() => cachedCountry ?? pendingCountry ?? CountryCode.Unknown;

    /// The client's own properties win over the caller's.
    internal void SetUserProperties(JsonFields update)
    {
        if (update.Members == "") return;
        var merged = userProperties.Update(update).Update(sdkProperties).Update(installationProperties);
        if (session.Number > 0) merged = merged.Update(session.Properties);
        if (merged.Members != userProperties.Members) InstallUserProperties(merged);
    }

    void InstallUserProperties(JsonFields properties)
    {
        var json = properties.Json;
        JsonFields.CheckSize(json, options.MaxUserPropertiesBytes);
        store.WriteUserProperties(json);
        userProperties = properties;
    }

    /// Adds a text to a list of them, or removes it.
    internal void UpdateArrayProperty(string key, string value, bool add)
    {
        var texts = userProperties.GetStringArray(key);
        if (add == texts.Contains(value)) return;
        if (add) texts.Add(value);
        else texts.RemoveAll(text => text == value);
        SetUserProperties(JsonFields.Of((key, texts.Count > 0 ? texts : null)));
    }

    internal void SetDeviceReader(Func<IReadOnlyDictionary<string, object?>> read) => readDeviceProperties = read;

    internal void RefreshDeviceProperties()
    {
        device.RetryNow();
        deviceRefreshPending = true;
        UpdateDeviceProperties(clock());
    }

    void UpdateDeviceProperties(double now)
    {
        if (!deviceRefreshPending || device.Waits(now)) return;
        try
        {
            SetUserProperties(installationProperties);
            SetUserProperties(JsonFields.Capture(readDeviceProperties(), options.MaxUserPropertiesBytes));
            deviceRefreshPending = false;
            device.Reset();
        }
        catch (Exception failure) { device.Fail(now, failure.Message); }
    }

    /// The server tells it with its answer to a batch. Only the first counts.
    void LearnCountry(string? code)
    {
        if (cachedCountry != null || pendingCountry != null || CountryCode.ValidCountryCode(code) == null) return;
        pendingCountry = code;
        country.Reset();
        UpdateCountryCode(clock());
    }

    void UpdateCountryCode(double now)
    {
        if (!countryReadPending && pendingCountry == null || country.Waits(now)) return;
        try
        {
            var stored = store.ReadCountryCode();
            if ((stored ?? pendingCountry) is { } code)
            {
                userProperties = userProperties.Update(JsonFields.Of(("geo.country", code)));
                if (stored == null) store.WriteCountryCode(code);
                (cachedCountry, pendingCountry) = (code, null);
            }
            countryReadPending = false;
            country.Reset();
        }
        catch (Exception failure) { country.Fail(now, failure.Message); }
    }
}
