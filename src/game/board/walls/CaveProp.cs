/*
 * Fastens a decoration in a room once, when it starts, or switches its object off. Look first
 * sorts the colliders around into walls, which can carry it, and things, which only block; Places
 * and IsFree read both lists, so it must run before them. For one picture after another, OnStarted
 * then goes through what Places offers and keeps the free place that ToOthers finds farthest from
 * the siblings. The first picture with such a place ends the search.
 */
using Orvane.ExLib.Maths;

namespace Lavafall;

public enum CavePlace { Wall, Ceiling, Floor, Corner }

/// Something that makes a room homely: a shelf on its back wall, a chain from its ceiling. When the board starts, it looks
/// for a free place far from the others; a full room goes without.
public sealed class CaveProp : GameComponent
{
    /// Free space around it, and above the floor.
    const float Step = 0.4f, Air = 0.3f, Height = 1.3f;

    [Designer] ShapeRenderer room;
    [Designer] SpriteRenderer picture;
    [Designer] CavePlace place;

    /// It has no place on a board with lava, which would have to burn it.
    [Designer] bool isFragile;

    /// Each board shows one of them that fits, always the same.
    [Designer] Sprite[] pictures;

    readonly List<Rect> walls = [], things = [];

    protected override void OnStarted()
    {
        var area = room.Bounds;
        if (isFragile && LavaCollision.DropsAt(area.Center, area.Size.Length()) > 0)
        {
            SceneObject.SetActive(false);
            return;
        }
        Look(area);
        // The size of the room picks the first picture, so the choice repeats without a stored
        // number: 10 by 8 gives 70 + 24 = 94, and with four pictures the search begins at index 2.
        var first = (int)(area.Width * 7 + area.Height * 3);
        var isMirrored = Transform.ToWorld.M11 < 0;
        for (var i = 0; i < pictures.Length; i++)
        {
            picture.Sprite = pictures[(first + i) % pictures.Length];
            var half = picture.Sprite.Size / 2;
            Vector2? best = null;
            // A place must be farther from the others than this: a picture of 0.6 by 0.8 has a
            // half diagonal of 0.5, so more than 1.5. Between equal distances the earlier place
            // stays.
            var farthest = half.Length() + 1;
            foreach (var (anchor, middle) in Places(area, half))
                if (ToOthers(middle) is var distance && distance > farthest && IsFree(middle, half))
                    (best, farthest, picture.FlipX) = (anchor, distance, place == CavePlace.Corner && middle.X < anchor.X != isMirrored);
            if (best is not { } found) continue;
            Transform.Position = found.ToVector3(Transform.Position.Z);
            return;
        }
        SceneObject.SetActive(false);
    }

    /// Where walls and all other things are. Slanting walls are seen as a row of small ones.
    void Look(Rect area)
    {
        var all = new List<Collider>();
        Physics.OverlapCircle(area.Center, area.Size.Length(), LayerMask.Everything, all);
        foreach (var slider in Runtime.Current.Scenes.FindAll<PinMove>()) things.Add(slider.Reach);
        foreach (var one in all)
        {
            // The stones have the layer of Walls. The prop must be on it too, or they would all
            // count as things and no ceiling, floor or corner would be found.
            var bounds = one.Bounds;
            if (one.SceneObject.Layer != SceneObject.Layer) things.Add(bounds);
            else if (Math.Min(bounds.Width, bounds.Height) < 0.6f) walls.Add(bounds);
            else
            {
                var (sin, cos) = MathF.SinCos(one.Transform.EulerAngles.Z / Angles.ToDegrees);
                var reach = (bounds.Size.Length() - 0.7f) / 2;
                for (var at = -reach; at <= reach; at += 0.3f)
                    things.Add(Rect.Around(bounds.Center + new Vector2(cos, sin) * at, new(0.5f, 0.5f)));
            }
        }
    }

    /// Where it can be fastened, and where its middle is then.
    IEnumerable<(Vector2 Anchor, Vector2 Middle)> Places(Rect area, Vector2 half)
    {
        if (place == CavePlace.Wall)
        {
            for (var y = area.Max.Y; y > area.Y; y -= Step)
                for (var x = area.X; x < area.Max.X; x += Step) yield return (new(x, y), new(x, y));
            yield break;
        }
        foreach (var wall in walls)
            if (place == CavePlace.Corner)
            {
                if (wall.Width > wall.Height) continue;
                // A ceiling fits this upright wall if its underside lies in the wall's upper half,
                // and it must run on past the wall by more than the picture's width.
                foreach (var over in walls)
                    if (over.Width > over.Height && over.Y > wall.Center.Y && over.Y < wall.Max.Y)
                    {
                        if (over.Max.X > wall.Max.X + half.X * 2)
                            yield return (new(wall.Max.X, over.Y), new(wall.Max.X + half.X, over.Y - half.Y));
                        if (over.X < wall.X - half.X * 2)
                            yield return (new(wall.X, over.Y), new(wall.X - half.X, over.Y - half.Y));
                    }
            }
            else if (wall.Width > wall.Height)
                for (var x = wall.X + half.X; x < wall.Max.X - half.X; x += Step)
                    yield return place == CavePlace.Floor ? (new(x, wall.Max.Y), new(x, wall.Max.Y + half.Y))
                        : (new(x, wall.Y), new(x, wall.Y - half.Y));
    }

    bool IsFree(Vector2 middle, Vector2 half)
    {
        // Distances from the middle. On a fastened side the box ends 0.1 inside the picture, or
        // the wall that carries it would be in its way. A picture of 1 by 1 on a ceiling needs 0.8
        // to each side, 0.4 above and 1.7 below, and 3 below where walls are concerned.
        var (left, right, under, over) = (half.X + Air, half.X + Air, half.Y + Air * 4, half.Y + Air);
        if (place == CavePlace.Floor) under = half.Y - 0.1f;
        else if (place != CavePlace.Wall) over = half.Y - 0.1f;
        if (place == CavePlace.Corner) left = right = half.X - 0.1f;
        var need = Rect.FromCorners(middle - new Vector2(left, under), middle + new Vector2(right, over));
        foreach (var thing in things)
            if (thing.Overlaps(need)) return false;
        if (place != CavePlace.Floor) need = Rect.FromCorners(need.Min - new Vector2(0, Height), need.Max);
        foreach (var wall in walls)
            if (wall.Overlaps(need)) return false;
        var outline = room.Points.ToArray();
        return Math2D.PointInPolygon(room.Transform.InverseTransformPoint(middle - half * 0.9f), outline)
            && Math2D.PointInPolygon(room.Transform.InverseTransformPoint(middle + half * 0.9f), outline);
    }

    /// <summary>
    /// Siblings that are switched off or lie exactly on the parent's position do not count.
    /// Distances end at 20, so without others near, the first free place wins. It needs a parent.
    /// </summary>
    float ToOthers(Vector2 middle)
    {
        var nearest = 20f;
        foreach (var other in Transform.Parent!.Children)
            if (other != Transform && other.SceneObject.ActiveSelf && other.Position2D != Transform.Parent.Position2D)
                nearest = Math.Min(nearest, Vector2.Distance(other.Position2D, middle));
        return nearest;
    }
}
