namespace Lavafall.Engine.Animation;

/// One figure on the board: what it wears, and where its bones are at this moment. All places are in the figure's own
/// units: the origin on the ground, facing right, one unit as large as in the world.
public sealed class Skeleton
{
    readonly BonePose[] pose;
    readonly Matrix3x2[] places;
    readonly bool[] hidden;
    readonly Attachment?[] worn;

    public Skeleton(SkeletonData data)
    {
        Data = data;
        pose = new BonePose[data.Bones.Count];
        places = new Matrix3x2[pose.Length];
        hidden = new bool[pose.Length];
        worn = new Attachment?[data.Slots.Count];
        Array.Fill(pose, BonePose.Rest);
        Arrange();
        SetSlotsToSetupPose();
    }

    public SkeletonData Data { get; }

    /// Worn over the default skin from the next `SetSlotsToSetupPose` on.
    public Skin? Skin { get; set; }

    internal Span<BonePose> Pose => pose;

    /// Puts into every slot what the skin has for it, or else the default skin. Takes back single changes.
    public void SetSlotsToSetupPose()
    {
        for (var i = 0; i < worn.Length; i++) worn[i] = GetAttachment(i, Data.Slots[i].Name);
    }

    /// Looks in the current skin, then in the default one.
    public Attachment? GetAttachment(int slot, string key) =>
        Skin?.GetAttachment(slot, key) ?? Data.DefaultSkin.GetAttachment(slot, key);

    public Attachment? Worn(int slot) => worn[slot];

    /// Changes one slot until the next setup pose; nothing empties it.
    public void Wear(int slot, Attachment? attachment) => worn[slot] = attachment;

    /// What another skin has in this slot, such as a weapon.
    public void Wear(string slot, string skin)
    {
        var place = Data.FindSlot(slot);
        Wear(place, Data.GetSkin(skin).GetAttachment(place, slot));
    }

    /// From the bone's place in the drawing to where it is now.
    public Matrix3x2 BonePlace(int bone) => places[bone];

    /// Where the joint of a bone is now: the hand that throws, the mouth that spits.
    public Vector2 JointPosition(int bone) => Vector2.Transform(Data.Bones[bone].Joint, places[bone]);

    public bool IsVisible(int slot) => !hidden[Data.Slots[slot].Bone] && worn[slot]?.Picture != null;

    /// Works out all places from the pose.
    internal void Arrange()
    {
        for (var i = 0; i < pose.Length; i++)
        {
            var bone = Data.Bones[i];
            places[i] = Local(pose[i], bone.Joint, Data.UnitSize);
            hidden[i] = pose[i].Hidden;
            if (bone.Parent < 0) continue;
            places[i] *= places[bone.Parent];
            hidden[i] |= hidden[bone.Parent];
        }
    }

    /// Scales and turns around the joint, then moves.
    static Matrix3x2 Local(in BonePose pose, Vector2 joint, float unit)
    {
        var (sin, cos) = MathF.SinCos(-pose.Angle * Angles.ToRadians);
        var turn = new Matrix3x2(pose.ScaleX * cos, pose.ScaleX * sin, -pose.ScaleY * sin, pose.ScaleY * cos, 0, 0);
        turn.Translation = joint + new Vector2(pose.X, pose.Y) * unit - Vector2.TransformNormal(joint, turn);
        return turn;
    }
}
