using Lavafall.Engine.Drawing;

namespace Lavafall;

/// Keeps a figure's head out of walls and pins, however it leans, recoils or turns: the whole figure is drawn as far from
/// them as its head needs. Its body stays where it is.
public sealed class HeadRoom : GameComponent
{
    const float TimeBetweenLooks = 0.15f, Sight = 1.8f, Air = 0.27f, Most = 0.6f, Haste = 9, Least = 0.003f;

    [Designer] SkeletalAnimation figure;
    [Designer] LayerMask walls;

    static readonly string[] hats = ["crown", "hat"];

    Figure? owner;
    int head;
    Vector2 middle;
    float half, nextLook, left, right, shift;

    protected override void OnCreated()
    {
        owner = GetComponent<Figure>();
        head = figure.Asset.Data.FindBone("head");
        if (AreaOf("head") is not { } face) Enabled = false;
        else
        {
            var whole = face;
            foreach (var hat in hats)
                if (AreaOf(hat) is { } area) whole = whole.Encapsulate(area);
            (middle, half) = (new(whole.Center.X, face.Center.Y), whole.Size.X / 2);
        }
    }

    Rect? AreaOf(string part)
    {
        var data = figure.Asset.Data;
        var slot = data.FindSlot(part);
        return slot < 0 || data.DefaultSkin.GetAttachment(slot, part)?.Picture is not { } picture ? null
            : picture.Bounds.Transformed(Matrix3x2.CreateTranslation(data.Bones[data.Slots[slot].Bone].Joint - picture.Joint));
    }

    protected override void LateTick()
    {
        var needed = owner is { IsDead: false } ? Needed() : 0;
        if (MathF.Abs(needed - shift) < Least) return;
        // Away from a wall at once, and back when there is room again.
        var step = (needed - shift) * (MathF.Abs(needed) > MathF.Abs(shift) ? 1 : 1 - MathF.Exp(-Haste * Time.Delta));
        figure.Transform.Position += new Vector3(step, 0, 0);
        shift += step;
    }

    /// To the right, if it is positive.
    float Needed()
    {
        var place = figure.Transform.TransformPoint(Vector2.Transform(middle, figure.GetSkeleton().BonePlace(head)));
        if (Time.Now >= nextLook) Look(place.Y);
        var (x, reach) = (place.X - shift, half * MathF.Abs(figure.Transform.WorldScale.X) + Air);
        var (fromLeft, fromRight) = (left - (x - reach), x + reach - right);
        var way = fromLeft > 0 && fromRight > 0 ? (fromLeft - fromRight) / 2 : MathF.Max(fromLeft, 0) - MathF.Max(fromRight, 0);
        return Math.Clamp(way, -Most, Most);
    }

    void Look(float height)
    {
        nextLook = Time.Now + TimeBetweenLooks;
        var from = new Vector2(Transform.Position.X, height);
        left = from.X - Room(-Vector2.UnitX);
        right = from.X + Room(Vector2.UnitX);

        float Room(Vector2 side) => Physics.FindObstacle(from, side, Sight, walls, out var wall) ? wall.Distance : float.PositiveInfinity;
    }
}
