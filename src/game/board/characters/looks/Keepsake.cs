using System.Linq;

namespace Lavafall;

/// What somebody leaves where he has been: his weapon, or his hat, drops to the floor and lies there for a while.
public sealed class Keepsake : GameComponent
{
    const float SecondsToDrop = 0.3f, SecondsToLie = 3.5f, SecondsToFade = 0.6f, AboveFloor = 0.04f, Long = 1.4f, Leaning = 0.36f, Supported = 0.35f, Height = 0.3f, Uneven = 0.14f;
    const float SecondsToTip = 0.5f, Deep = 2.5f, Over = 50;

    /// The best of them.
    static readonly string[] things = ["weapon", "hat"];

    [Designer] SkeletalAnimation figure;
    [Designer] SpriteRenderer look;
    [Designer] LayerMask walls;

    /// From where it is now. It goes with him, should his floor go.
    internal void Drop()
    {
        var body = figure.GetSkeleton();
        var slot = Array.ConvertAll(things, body.Data.FindSlot).FirstOrDefault(found => found >= 0 && body.Worn(found)?.Picture != null, -1);
        if (slot < 0 || body.Worn(slot)?.Picture is not { } picture) return;
        var owner = Transform.Parent!;
        Matrix3x2.Invert(owner.ToWorld, out var toOwner);
        var bone = body.Data.Slots[slot].Bone;
        var place = Matrix3x2.CreateTranslation(body.Data.Bones[bone].Joint - picture.Joint) * body.BonePlace(bone) * figure.Transform.ToWorld * toOwner;
        var up = Vector2.TransformNormal(Vector2.UnitY, place);
        // Whatever lay on him hasn't pressed it flat.
        var (size, middle) = (MathF.Abs(figure.Transform.LocalScale.X), Vector2.Transform(picture.Bounds.Center, place));
        var turn = MathF.Atan2(-up.X, up.Y) * Angles.ToDegrees;

        // A sword lies down on its side, a hat on its brim, and a bow leans on its arrow.
        var (width, height) = (picture.Bounds.Size.X * size, picture.Bounds.Size.Y * size);
        var side = turn < 0 ? -1 : 1;
        var (flat, length, rise) = height > width * Long ? (side * 90, height, width / 2) : width > height * Long ? (0, width, height / 2)
            : (side * 45, width, width * Leaning);
        var floor = new Vector2(Fit(owner, middle.X, length / 2), rise + AboveFloor);

        if (!IsLevel(owner, floor.X - length * Supported) || !IsLevel(owner, floor.X + length * Supported)) return;
        SceneObject.SetActive(true);
        look.Sprite = picture;
        body.Wear(slot, null);
        Transform.LocalScale = new(size, size, 1);
        Tween.Custom(0, 1, SecondsToDrop, share =>
        {
            var angle = float.Lerp(turn, flat, share);
            var at = new Vector2(float.Lerp(middle.X, floor.X, share), float.Lerp(middle.Y, floor.Y, share * share));
            var (sin, cos) = MathF.SinCos(angle * Angles.ToRadians);
            var aside = picture.Bounds.Center * size;
            Transform.LocalEulerAngles = new(0, 0, angle);
            Transform.LocalPosition = new(at.X - aside.X * cos + aside.Y * sin, at.Y - aside.X * sin - aside.Y * cos, 0);
        }, this);
        StartRoutine(Lie(owner, floor.X, length * Supported));
    }

    /// Until it fades, or loses a pin or a lift below it while he keeps his floor: then it tips over and falls.
    /// When a wall pushes him aside, as a lift takes him up, it doesn't go along: it would stick in the other wall.
    IEnumerator Lie(Transform owner, float x, float arm)
    {
        yield return Wait.Seconds(SecondsToDrop);
        var (tip, over) = (0, owner.TransformPoint(new(x, 0)).X);
        for (var left = SecondsToLie - SecondsToDrop; left > 0 && tip == 0; left -= Time.Delta)
        {
            yield return null;
            var aside = owner.InverseTransformPoint(new(over, owner.Position.Y)).X - x;
            x += aside;
            Transform.LocalPosition += new Vector3(aside, 0, 0);
            if (HasFloor(owner, 0, out _)) tip = !HasFloor(owner, x - arm, out _) ? -1 : !HasFloor(owner, x + arm, out _) ? 1 : 0;
        }
        var (place, turn) = (Transform.LocalPosition, Transform.LocalEulerAngles.Z);
        Tween.Custom(0, 1, new(tip == 0 ? SecondsToFade : SecondsToTip) { Ease = Ease.Linear }, share =>
        {
            look.Alpha = 1 - (tip == 0 ? share : share * share);
            Transform.LocalPosition = place + new Vector3(tip * arm * share, -MathF.Abs(tip) * Deep * share * share, 0);
            Transform.LocalEulerAngles = new(0, 0, turn - tip * Over * share);
        }, this).OnComplete(() => SceneObject.SetActive(false));
    }

    /// On a slope, or over an edge, it would hang in the air.
    bool IsLevel(Transform owner, float x) => HasFloor(owner, x, out var depth) && depth > Height - Uneven;

    /// A stone that rolls over it takes no floor away.
    bool HasFloor(Transform owner, float x, out float depth)
    {
        var found = Physics.FindObstacle(owner.TransformPoint(new(x, Height)), -Vector2.UnitY, Height + Uneven, walls, out var ground);
        depth = ground.Distance;
        return found;
    }

    /// Not into a wall beside him.
    float Fit(Transform owner, float x, float half)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            if (Physics.FindObstacle(owner.TransformPoint(new(0, Height)), owner.TransformPoint(new(side, 0)) - owner.TransformPoint(default),
                MathF.Abs(x) + half, walls, out var wall) && side * x + half > wall.Distance) x = side * (wall.Distance - half);
        return x;
    }
}
