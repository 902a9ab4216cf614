namespace Lavafall;

/// One link of a rope that a finger, a blade or the king's hammer can cut. It lies along its x axis, with its place in
/// the middle.
public sealed class RopeNode : GameComponent
{
    const float SwingDamping = 1.5f, WhipDamping = 6;

    [Designer] RigidBody rb;
    [Designer] SpriteRenderer? rend;
    [Designer] float nodeLength = 1;
    /// Bears whoever walks over the rope.
    [Designer] SceneObject? step;

    public RigidBody Body => rb;
    internal float Length => nodeLength;

    /// The ends, in its own units.
    internal Vector2 LeftEnd => new(-nodeLength / 2, 0);
    internal Vector2 RightEnd => new(nodeLength / 2, 0);

    /// How the board itself holds it.
    public RopeMaker.FixEndType GetFixedType()
    {
        foreach (var component in SceneObject.Components)
            if (component is Joint { Enabled: true, ConnectedBody: null })
                if (component is FixedJoint) return RopeMaker.FixEndType.Fixed;
                else if (component is HingeJoint) return RopeMaker.FixEndType.Pivotable;
        return RopeMaker.FixEndType.Free;
    }

    /// The place tells on which side of the link the rope parts; whether it does, comes back.
    public bool CutByMouse(Vector3 worldPoint, bool isLastElement) =>
        Manager<Rope>() is { } rope && rope.CutByFinger(this, IsBefore(worldPoint), isLastElement);

    /// Elements cut only what holds a character.
    public void CutByElement(Vector3 worldPosition, bool isLastElement)
    {
        if (Manager<RopeCharacter>() is { } rope)
            rope.SplitRopeByElementAt(this, IsBefore(worldPosition), isLastElement);
    }

    /// What is left of a rope soon comes to rest, and doesn't whip about. A bridge's hangs straight down, and in nobody's way.
    internal void HangLoose()
    {
        (rb.Damping, rb.AngularDamping) = (SwingDamping, WhipDamping);
        step.Alive()?.SetActive(false);
        foreach (var hinge in SceneObject.GetComponents<HingeJoint>()) hinge.Limits = null;
    }

    public void SetUseLineRenderer(bool on)
    {
        if (rend.Alive() is { } look) look.Enabled = !on;
    }

    bool IsBefore(Vector3 place) => Transform.InverseTransformPoint(place.XY()).X < 0;

    T? Manager<T>() where T : Rope
    {
        var rope = SceneObject.GetComponentInParent<T>();
        if (rope == null) Log.Error("No rope to manage the cut", this);
        return rope;
    }
}
