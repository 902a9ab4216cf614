namespace Lavafall.Engine.Animation;

/// A joint of a figure. The bones of a figure stand parents first.
public sealed record Bone(string Name, int Parent, Vector2 Joint);

/// A place for a picture. The slots of a figure stand in drawing order.
public sealed record Slot(string Name, int Bone);

/// What all figures of one character share: bones, pictures and animations. It never changes while the game runs.
public sealed class SkeletonData
{
    readonly Dictionary<string, BoundClip> clips = [];
    readonly Dictionary<string, Skin> skins;
    Rect? restingArea;

    internal SkeletonData(string name, float unitSize, IReadOnlyList<Bone> bones, IReadOnlyList<Slot> slots,
        IEnumerable<Skin> skins, IEnumerable<KeyValuePair<string, SkeletonClip>> animations)
    {
        (Name, UnitSize, Bones, Slots) = (name, unitSize, bones, slots);
        this.skins = [];
        foreach (var skin in skins) this.skins[skin.Name] = skin;
        foreach (var (key, clip) in animations) clips[key] = new(key, clip, bones);
    }

    public string Name { get; }

    /// Around the figure as it was drawn, in its own units. Its effects keep to this place, however it moves.
    internal Rect RestingArea => restingArea ??= new Skeleton(this).Bounds();

    /// World units of one unit of the drawing, in which clips are written.
    public float UnitSize { get; }
    public IReadOnlyList<Bone> Bones { get; }
    public IReadOnlyList<Slot> Slots { get; }
    public IReadOnlyCollection<string> Animations => clips.Keys;
    public IReadOnlyCollection<string> Skins => skins.Keys;

    /// Wears what the figure was drawn with; other skins only replace some of it.
    public Skin DefaultSkin => skins[Skin.Default];

    public SkeletonClip? FindAnimation(string name) => clips.GetValueOrDefault(name)?.Clip;

    /// Seconds; 0 for an unknown animation.
    public float Duration(string animation) => FindAnimation(animation)?.Length ?? 0;

    public Skin? FindSkin(string name) => skins.GetValueOrDefault(name);

    public Skin GetSkin(string name) => FindSkin(name) ?? throw Missing("skin", name, Skins);

    /// The slot's index, or -1.
    public int FindSlot(string name)
    {
        for (var i = 0; i < Slots.Count; i++)
            if (Slots[i].Name == name) return i;
        return -1;
    }

    public int FindBone(string name)
    {
        for (var i = 0; i < Bones.Count; i++)
            if (Bones[i].Name == name) return i;
        return -1;
    }

    /// A new figure in a skin of this name. One that was put together while playing isn't known here; `worn` is taken
    /// when it has the name.
    internal Skeleton Create(string skin, Skin? worn)
    {
        var figure = new Skeleton(this) { Skin = skin == "" ? null : worn?.Name == skin ? worn : GetSkin(skin) };
        figure.SetSlotsToSetupPose();
        return figure;
    }

    internal BoundClip Bound(string name) => clips.TryGetValue(name, out var clip)
        ? clip
        : throw Missing("animation", name, Animations);

    KeyNotFoundException Missing(string what, string name, IReadOnlyCollection<string> known) =>
        new($"{Name} has no {what} \"{name}\"{NearestName.Hint(name, known)}.");
}

/// A clip with its motions in the order of one figure's bones; what the figure lacks is left out.
sealed class BoundClip
{
    public BoundClip(string name, SkeletonClip clip, IReadOnlyList<Bone> bones)
    {
        (Name, Clip) = (name, clip);
        Motions = new BoneMotion?[bones.Count];
        for (var i = 0; i < Motions.Length; i++) Motions[i] = clip.Bones.GetValueOrDefault(bones[i].Name);
    }

    /// What the figure calls it.
    public string Name { get; }
    public SkeletonClip Clip { get; }
    public BoneMotion?[] Motions { get; }
}
