namespace Quenbys.Analytics;

/// What the processor asks about the player's device. The readers run on its own thread.
sealed record ProcessorSources(string Platform, Func<long?> ReadInstallTime,
    Func<IReadOnlyDictionary<string, object?>> ReadDeviceProperties, Func<LegacyState> ReadLegacyState);
