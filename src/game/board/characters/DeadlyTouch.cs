namespace Lavafall;

/// One line in a table of what kills somebody by touch. All that a line names must fit; the first line that fits counts.
readonly record struct DeadlyTouch(ECharacterDieReason Reason)
{
    /// In units a second.
    const float Still = 1;

    internal string? Layer { get; init; }
    internal string? Tag { get; init; }
    internal Func<SceneObject, bool>? Is { get; init; }

    /// On the object or on something above it.
    internal static bool PartOf<T>(SceneObject touched) where T : class => touched.GetComponentInParent<T>() != null;

    /// What lies or hangs still does no harm, and a wall for bombs always does. Walls that come down are no bodies that fall.
    internal static bool Moves(SceneObject touched) => !PartOf<WallBreak>(touched)
        && (touched.GetComponentInParent<RigidBody>() is not { Type: BodyType.Dynamic } body || body.Velocity.Length() > Still);

    internal bool Fits(SceneObject touched) =>
        (Layer == null || Layer == Layers.Name(touched.Layer)) && (Tag == null || Tag == touched.Tag)
            && (Is == null || Is(touched));

    internal static ECharacterDieReason? Find(DeadlyTouch[] table, SceneObject touched)
    {
        foreach (var line in table)
            if (line.Fits(touched)) return line.Reason;
        return null;
    }
}
