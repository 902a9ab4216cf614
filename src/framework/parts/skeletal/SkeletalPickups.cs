namespace Orvane.Skeletal;

/// The field holds the name of an animation.
[AttributeUsage(AttributeTargets.Field)]
public class SkeletalAnimPickupAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// The field holds the name of a skin.
[AttributeUsage(AttributeTargets.Field)]
public class SkeletalSkinPickupAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
