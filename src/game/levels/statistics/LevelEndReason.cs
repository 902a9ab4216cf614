namespace Orvane.LevelSystem;

/// What the statistics call the ways in which a level ends by itself.
public static class LevelEndReason
{
    public enum Type { Win }

    public static string GetReasonInString(Type type) => type switch
    {
        Type.Win => "win",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "A level doesn't end like this."),
    };
}
