namespace Lavafall;

/// A place on a moving figure that goes where one of its parts goes, so that what sticks there stays.
public sealed class BoneFollower : GameComponent
{
    [Designer] SkeletalAnimation figure;
    [Designer] string part = "torso";
    /// Who lies on the floor has no flames below it.
    [Designer] bool sinks = true;

    Vector2 atRest;
    int bone;

    protected override void OnCreated()
    {
        atRest = figure.Transform.InverseTransformPoint(Transform.Position2D);
        bone = figure.Asset.Data.FindBone(part);
        if (bone < 0) throw new InvalidOperationException($"{Name} is to follow \"{part}\", which {figure.Asset.Name} lacks.");
    }

    /// From there to where it is, in the world.
    internal Vector2 Aside { get; set; }

    internal Vector2 Place => figure.Transform.TransformPoint(Vector2.Transform(atRest, figure.GetSkeleton().BonePlace(bone)));

    protected override void LateTick()
    {
        var place = Place;
        if (!sinks) place.Y = MathF.Max(place.Y, figure.Transform.TransformPoint(atRest).Y);
        Transform.Position2D = place + Aside;
    }
}
