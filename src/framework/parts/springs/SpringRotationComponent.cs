namespace Orvane.Spring;

/// Turns its object with a spring. Angles are degrees from 0 to 360, so a kick of -10 is one of 350.
public class SpringRotationComponent : Spring3DComponent, ISpringTo<Quaternion>, INudgeable<Quaternion>
{
    private protected override Vector3 Value { get => Transform.EulerAngles; set => Transform.EulerAngles = value; }

    public override void SpringTo(Vector3 target) => SpringTo(Angles.ToRotation(target));
    public void SpringTo(Quaternion target) => MoveTo(Angles.FromRotation(target));

    public void Nudge(Quaternion value) => Kick(Angles.FromRotation(value));
}
