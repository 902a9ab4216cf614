using Lavafall.Engine;

namespace Lavafall;

/// One line in a table of what kills somebody by touch. All that a line names must fit; the first line that fits counts.
readonly record struct DeadlyTouch(ECharacterDieReason Reason)
{
    internal string? Layer { get; init; }
    internal string? Tag { get; init; }
    internal Func<SceneObject, bool>? Is { get; init; }

    /// On the object or on something above it.
    internal static bool PartOf<T>(SceneObject touched) where T : class => touched.GetComponentInParent<T>() != null;

    internal static ECharacterDieReason? Find(DeadlyTouch[] table, SceneObject touched)
    {
        var layer = Layers.Name(touched.Layer);
        foreach (var line in table)
            if ((line.Layer == null || line.Layer == layer) && (line.Tag == null || line.Tag == touched.Tag)
                && (line.Is == null || line.Is(touched)))
                return line.Reason;
        return null;
    }
}
