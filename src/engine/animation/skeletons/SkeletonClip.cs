namespace Lavafall.Engine.Animation;

/// One movement of a figure, such as "walk", by the names of the bones it moves. Figures of one kind share their clips.
public sealed class SkeletonClip
{
    public required string Name { get; init; }

    /// Seconds.
    public required float Length { get; init; }
    public bool Loops { get; init; }

    /// How fast the game moves the figure so that its feet don't slide, in world units a second; 0 when it stays.
    public float Speed { get; init; }

    /// Seconds in which the movement before it fades out; 0 for hits and deaths.
    public float Mix { get; init; } = 0.1f;

    /// It moves the bones from where the tracks below have them, not from their resting places: a nod in the middle of a walk.
    public bool Adds { get; init; }

    /// Sounds, effects and results, in order of time.
    public Cue[] Cues { get; init; } = [];
    public Dictionary<string, BoneMotion> Bones { get; init; } = [];
}

/// The channels of one bone. What has none stays as it is.
public sealed record BoneMotion
{
    public Channel? X { get; init; }
    public Channel? Y { get; init; }
    public Channel? Angle { get; init; }
    public Channel? ScaleX { get; init; }
    public Channel? ScaleY { get; init; }

    /// Above 0 while the bone and all it carries can't be seen.
    public Channel? Hidden { get; init; }

    internal void Add(ref BonePose pose, float time)
    {
        var change = BonePose.Rest;
        Move(ref change, time);
        (pose.X, pose.Y, pose.Angle) = (pose.X + change.X, pose.Y + change.Y, pose.Angle + change.Angle);
        (pose.ScaleX, pose.ScaleY) = (pose.ScaleX * change.ScaleX, pose.ScaleY * change.ScaleY);
    }

    internal void Move(ref BonePose pose, float time)
    {
        if (X != null) pose.X = X.At(time);
        if (Y != null) pose.Y = Y.At(time);
        if (Angle != null) pose.Angle = Angle.At(time);
        if (ScaleX != null) pose.ScaleX = ScaleX.At(time);
        if (ScaleY != null) pose.ScaleY = ScaleY.At(time);
        if (Hidden != null) pose.Hidden = Hidden.At(time) > 0;
    }
}

/// How far a bone is from where the figure was drawn, in units of the drawing: y up, degrees clockwise.
struct BonePose
{
    public static readonly BonePose Rest = new() { ScaleX = 1, ScaleY = 1 };

    public float X, Y, Angle, ScaleX, ScaleY;
    public bool Hidden;

    public static BonePose Blend(in BonePose from, in BonePose to, float share) => new()
    {
        X = from.X + (to.X - from.X) * share,
        Y = from.Y + (to.Y - from.Y) * share,
        Angle = from.Angle + ShortWay(to.Angle - from.Angle) * share,
        // Who turns round does so at once; on the way he would be as thin as paper.
        ScaleX = from.ScaleX * to.ScaleX < 0 ? to.ScaleX : from.ScaleX + (to.ScaleX - from.ScaleX) * share,
        ScaleY = from.ScaleY + (to.ScaleY - from.ScaleY) * share,
        Hidden = to.Hidden,
    };

    public static float ShortWay(float turn) => turn - 360 * MathF.Round(turn / 360);
}
