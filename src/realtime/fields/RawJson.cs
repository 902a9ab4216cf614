namespace Quenbys.Analytics;

/// A value that is JSON already, and goes out as it stands.
public readonly record struct RawJson(string Text);
