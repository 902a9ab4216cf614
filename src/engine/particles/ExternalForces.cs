/*
 * Keeps a list of force fields without duplicates and, at each read of Active, picks out those
 * that can act at that moment.
 */
namespace Lavafall.Engine.Particles;

/// Which force fields attract the particles of one effect.
public sealed class ExternalForces
{
    readonly List<ForceField> influences = [];
    ForceField[] active = [];

    public bool Enabled { get; set; }

    public void AddInfluence(ForceField field)
    {
        if (!influences.Contains(field)) influences.Add(field);
    }

    public void RemoveAllInfluences() => influences.Clear();

    internal ReadOnlySpan<ForceField> Active
    {
        get
        {
            if (!Enabled || influences.Count == 0) return [];
            // The array is reused and replaced only when too short, so the next read may overwrite
            // a span handed out before.
            if (active.Length < influences.Count) active = new ForceField[influences.Count];
            var count = 0;
            foreach (var influence in influences)
                if (influence != null && influence.IsActiveAndEnabled) active[count++] = influence;
            return active.AsSpan(0, count);
        }
    }
}
