using Lavafall.Engine.Drawing;

namespace Lavafall.Engine.Animation;

/// Puts a figure on the picture: every slot in its order, all from the figure's own sheet.
static class SkeletonDrawing
{
    /// `toView` leads from the figure's own units to view units; a mirrored one turns the figure round.
    public static void Draw(this SpriteBatch batch, Skeleton figure, in Matrix3x2 toView, in Look look)
    {
        for (var i = 0; i < figure.Data.Slots.Count; i++)
            if (figure.IsVisible(i)) batch.Draw(figure.Worn(i)!.Picture!, Place(figure, i) * toView, look);
    }

    /// The upright rectangle around everything that can be seen, in the figure's own units.
    public static Rect Bounds(this Skeleton figure)
    {
        Rect? all = null;
        for (var i = 0; i < figure.Data.Slots.Count; i++)
        {
            if (!figure.IsVisible(i)) continue;
            var part = figure.Worn(i)!.Picture!.Bounds.Transformed(Place(figure, i));
            all = all?.Encapsulate(part) ?? part;
        }
        return all ?? default;
    }

    /// The picture's own joint goes where the joint of the bone is.
    internal static Matrix3x2 Place(Skeleton figure, int slot)
    {
        var bone = figure.Data.Slots[slot].Bone;
        return Matrix3x2.CreateTranslation(figure.Data.Bones[bone].Joint - figure.Worn(slot)!.Picture!.Joint)
            * figure.BonePlace(bone);
    }
}
