/*
 * Joins the shared spring motion to a property of the Transform. A call of SpringTo or Nudge is
 * turned into a Vector3 by the two abstract classes and goes on to MoveTo or Kick. These read and
 * write the object through Value, which each concrete class ties to its own property. The world
 * and local variants differ in whether targets count in the scene or in the parent.
 */
namespace Orvane.Spring;

/// A spring component whose targets and kicks have three axes.
public abstract class Spring3DComponent : BaseSpringComponent, ISpringTo<Vector3>, INudgeable<Vector3>
{
    public virtual void SpringTo(Vector3 target) => MoveTo(target);
    /// <summary>
    /// The value is a speed, not a distance. From rest, with damping 26 and stiffness 169, a kick
    /// of 13 along one axis gets at most 13 / (13 * e), about 0.37, away, after 1/13 of a second.
    /// </summary>
    public void Nudge(Vector3 value) => Kick(value);
}

/// A spring component on the board: it keeps its object at depth 0.
public abstract class Spring2DComponent : BaseSpringComponent, ISpringTo<Vector2>, INudgeable<Vector2>
{
    public void SpringTo(Vector2 target) => MoveTo(target.ToVector3());
    public void Nudge(Vector2 value) => Kick(value.ToVector3());
}

public class SpringPosition2DComponent : Spring2DComponent
{
    private protected override Vector3 Value
    {
        // Read as 0 whatever the real depth is, so the spring has no way to go along Z: an object
        // at depth 5 is on the board with the first write.
        get => Transform.Position with { Z = 0 };
        set => Transform.Position = value;
    }
}

public class SpringLocalPosition2DComponent : Spring2DComponent
{
    private protected override Vector3 Value
    {
        get => Transform.LocalPosition with { Z = 0 };
        set => Transform.LocalPosition = value;
    }
}

public class SpringPosition3DComponent : Spring3DComponent
{
    private protected override Vector3 Value { get => Transform.Position; set => Transform.Position = value; }
}

public class SpringLocalPosition3DComponent : Spring3DComponent
{
    private protected override Vector3 Value { get => Transform.LocalPosition; set => Transform.LocalPosition = value; }
}

public class SpringLocalScaleComponent : Spring3DComponent
{
    private protected override Vector3 Value { get => Transform.LocalScale; set => Transform.LocalScale = value; }
}
