using Lavafall.Engine.Animation;

namespace Lavafall;

/// How far somebody's body, arms, legs and tail reach to both sides in what he shows now. Weapons and capes don't count.
sealed class Limbs
{
    static readonly string[] parts = ["torso", "arm_front", "arm_back", "hand_front", "hand_back", "leg_front", "leg_back", "tail"];

    /// What somebody may wear on his head.
    internal static readonly string[] Hats = ["crown", "hat", "crystals"];

    readonly SkeletalAnimation figure;
    readonly List<(int Bone, Rect Area)> all = [];

    /// With what else counts of him.
    internal Limbs(SkeletalAnimation figure, params ReadOnlySpan<string> more)
    {
        this.figure = figure;
        foreach (var part in (ReadOnlySpan<string>)[.. parts, .. more])
            if (AreaOf(figure, part) is { } area) all.Add((figure.Asset.Data.FindBone(part), area));
    }

    /// At rest, in the figure's own units.
    internal static Rect? AreaOf(SkeletalAnimation figure, string part)
    {
        var data = figure.Asset.Data;
        var slot = data.FindSlot(part);
        return slot < 0 || data.DefaultSkin.GetAttachment(slot, part)?.Picture is not { } picture ? null
            : picture.Bounds.Transformed(Matrix3x2.CreateTranslation(data.Bones[data.Slots[slot].Bone].Joint - picture.Joint));
    }

    /// In the world.
    internal (float Left, float Right, float Low) Reach() => Reach(figure.GetSkeleton(), figure.Transform.ToWorld);

    /// Behind him, before him and below his soles, in his own units, so far in what he shows now, or at its end: with his head and what he
    /// wears on it, as he lies then.
    internal static (float Behind, float Before, float Below) ReachLater(SkeletalAnimation figure, float seconds = float.PositiveInfinity)
    {
        // A crown rolls away.
        var (data, limbs) = (figure.Asset.Data, new Limbs(figure, ["head", .. Hats[1..]]));
        var (play, body, clip) = (new AnimationState(data), new Skeleton(data), figure.AnimationName);
        if (clip != "") play.SetAnimation(0, clip, loop: false, mixTime: 0).Time = MathF.Min(data.Duration(clip), seconds);
        play.Apply(body);
        var (left, right, low) = limbs.Reach(body, Matrix3x2.Identity);
        return (-left, right, -low);
    }

    (float Left, float Right, float Low) Reach(Skeleton body, in Matrix3x2 place)
    {
        var (left, right, low) = (float.PositiveInfinity, float.NegativeInfinity, float.PositiveInfinity);
        foreach (var (bone, area) in all)
        {
            var seen = area.Transformed(body.BonePlace(bone) * place);
            (left, right, low) = (MathF.Min(left, seen.Min.X), MathF.Max(right, seen.Max.X), MathF.Min(low, seen.Min.Y));
        }
        return (left, right, low);
    }
}
