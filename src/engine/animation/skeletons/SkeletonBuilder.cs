using Lavafall.Engine.Drawing;

namespace Lavafall.Engine.Animation;

/// Makes a figure from its drawing. Every part of the drawing is a bone and a slot; skins may bring parts that the
/// figure itself lacks, such as a shield.
sealed class SkeletonBuilder
{
    const string Root = "hips";

    /// In front of what a part is drawn that comes alone, without neighbours to tell its place.
    static readonly Dictionary<string, string> neighbours =
        new() { ["shield"] = "hand_back", ["weapon"] = "torso", ["hat"] = "nose", ["crown"] = "nose" };

    readonly List<Sprite> parts = [];
    readonly List<Bone> bones = [];
    readonly Dictionary<string, int> boneIndexes = [];
    readonly Sprite figure;
    readonly IReadOnlyDictionary<string, Vector2> fitting;

    SkeletonBuilder(Sprite figure, IReadOnlyDictionary<string, Vector2> fitting) =>
        (this.figure, this.fitting) = (figure, fitting);

    public static SkeletonData Build(string name, Sprite figure, IReadOnlyList<SkinDesign> skins,
        IReadOnlyDictionary<string, Vector2> fitting, Dictionary<string, SkeletonClip> clips)
    {
        var builder = new SkeletonBuilder(figure, fitting);
        builder.AddParts(Parts(figure));
        foreach (var skin in skins)
            foreach (var picture in skin.Wear) builder.AddParts(Parts(picture));
        builder.AddBones();

        var slots = new List<Slot>();
        foreach (var part in builder.parts) slots.Add(new(part.PartName, builder.boneIndexes[part.PartName]));
        var built = new List<Skin> { Wear(new(Skin.Default, figure), slots) };
        foreach (var skin in skins) built.Add(Wear(skin, slots));
        return new(name, figure.UnitSize, builder.bones, slots, built, clips);
    }

    static Skin Wear(SkinDesign design, List<Slot> slots)
    {
        var skin = new Skin(design.Name);
        foreach (var part in design.Hides)
        {
            var slot = slots.FindIndex(slot => slot.Name == part);
            if (slot < 0)
                throw new InvalidDataException($"The skin \"{design.Name}\" hides \"{part}\", which the figure doesn't "
                    + $"have{NearestName.Hint(part, slots.ConvertAll(slot => slot.Name))}.");
            skin.SetAttachment(slot, part, new(part, null));
        }
        foreach (var picture in design.Wear)
        {
            // A whole figure replaces all of the old one, also what it has nothing for: a hood instead of the crown.
            if (design.Name != Skin.Default && picture.Part("torso") != null && picture.Part("head") != null)
                for (var i = 0; i < slots.Count; i++) skin.SetAttachment(i, slots[i].Name, new(slots[i].Name, null));
            foreach (var part in Parts(picture))
                skin.SetAttachment(slots.FindIndex(slot => slot.Name == part.PartName), part.PartName,
                    new(part.Name, part));
        }
        return skin;
    }

    static IReadOnlyList<Sprite> Parts(Sprite picture) => picture.Parts.Count > 0 ? picture.Parts : [picture];

    /// New parts go right after the one before them in their own drawing.
    void AddParts(IReadOnlyList<Sprite> added)
    {
        var place = 0;
        foreach (var part in added)
        {
            var known = parts.FindIndex(other => other.PartName == part.PartName);
            if (known < 0) parts.Insert(known = After(part) ?? place, part);
            place = known + 1;
        }
    }

    int? After(Sprite part) => neighbours.TryGetValue(part.PartName, out var neighbour)
        && parts.FindIndex(other => other.PartName == neighbour) is >= 0 and var place ? place + 1 : null;

    void AddBones()
    {
        // The root has no picture: it is the point on the ground below the middle of the body.
        boneIndexes[Root] = 0;
        bones.Add(new(Root, -1, Vector2.Zero));
        foreach (var part in parts) AddBone(part);
    }

    int AddBone(Sprite part)
    {
        if (boneIndexes.TryGetValue(part.PartName, out var index)) return index;
        var carrier = part.Parent == null ? null : parts.Find(other => other.PartName == part.Parent);
        var parent = carrier == null || ReferenceEquals(carrier, part) ? 0 : AddBone(carrier);
        // What a skin adds was drawn in place over the same figure, so its sheet of paper tells where it belongs.
        var joint = part.Joint - part.View.Min + figure.View.Min
            + fitting.GetValueOrDefault(part.PartName) * figure.UnitSize;
        bones.Add(new(part.PartName, parent, joint));
        return boneIndexes[part.PartName] = bones.Count - 1;
    }
}
