using System.Linq;

namespace Lavafall;

/// Finds the part of the board for a photo: what it is of is whole in it, and its edge cuts through nobody's head, no text and
/// no chest.
static class PhotoFrame
{
    /// The largest is as wide as the board is seen while one plays.
    const float Step = 0.2f, Largest = 1.28f;
    const int Sizes = 4;
    /// A board is higher than wide: what is told may lie far above each other. The photo is upright then.
    const float Tallest = 1.7f;
    /// Where nobody would be seen, whoever is near is worth as tall a one.
    const float Tall = 1.45f;
    /// Around what it is of.
    const float Air = 0.25f;
    /// So far what it is of may lie from the middle, in parts of the photo.
    const float FarthestAside = 0.3f;
    /// Only where the usual photo would cut somebody in two: so near may it be, and so far aside what it is of.
    const float Nearest = 0.64f, StillInIt = 0.46f;
    const float Aside = 0.05f, Larger = 0.6f;
    /// Of rock or sand around the rooms, no more is seen than need be: in a shaft, a square or narrow photo holds less of it.
    const float Bare = 2, Square = 0.15f;
    /// Half a photo of nothing tells less than a smaller picture of more.
    const float HalfBare = 0.45f, ClearlyLess = 0.1f;
    /// Nor does a quarter, if who matters most stands at the rim.
    const float MuchBare = 0.25f;
    /// What lies far above each other is seen in a narrow one, if strangers stand beside it.
    const float Narrow = 0.75f;

    /// As many of these as the largest picture holds. The first is the most important.
    internal static Rect Gather(List<Rect> things, Vector2 size, float largest = Largest, float tallest = 0)
    {
        var all = things[0];
        foreach (var thing in things)
            if (all.Encapsulate(thing) is var more && Fits(more, size, largest, tallest)) all = more;
        return all;
    }

    internal static bool Holds(Rect things, Vector2 size) => Fits(things, size, Largest, Tallest);

    static bool Fits(Rect things, Vector2 size, float largest, float tallest) =>
        Scale(things with { Height = 0 }, size) <= largest && Scale(things, size) <= MathF.Max(largest, tallest);

    /// The things that are told of, and somebody among them: a place where nobody is seen says little. If they lie too far apart, it is he.
    internal static Rect Told(List<Rect> things, Vector2 size, List<Rect> heads)
    {
        var all = Gather(things, size, tallest: Tallest);
        var somebody = HasHead(all, heads) ? -1 : things.FindIndex(thing => HasHead(thing, heads));
        return somebody < 0 ? all : Gather([things[somebody], .. things], size, tallest: Tallest);
    }

    static bool HasHead(Rect area, List<Rect> heads) => heads.Exists(head => area.Contains(head.Center));

    /// Of all that is told and who is near, or of less, where only that can be had without half of somebody else. With what it is of.
    internal static (Rect Photo, Rect Things) Of(List<Rect> told, List<Rect> others, Vector2 size, PhotoScene scene)
    {
        var all = Told(told, size, scene.Heads);
        var company = Gather([all, .. others], size);
        if (!HasHead(company, scene.Heads)) company = Gather([all, .. others], size, tallest: Tall);
        var (best, things, least) = (default(Rect), all, int.MaxValue);
        foreach (var some in (ReadOnlySpan<Rect>)[company, all, told[0]])
        {
            if (least == 0) break;
            var photo = Around(some, size, scene.At(some.Center));
            if (scene.Cuts(photo) is var cuts && cuts < least) (best, things, least) = (photo, some, cuts);
        }
        var here = scene.At(things.Center);
        var bare = here.BareShare(best);
        if (bare > MuchBare && least == 0 && MathF.Abs(told[0].Center.X - best.Center.X) > best.Width * FarthestAside)
        {
            var (nearer, _) = Best(told[0], size, here, Nearest);
            if (here.BareShare(nearer) < bare - ClearlyLess && scene.Cuts(nearer) == 0) return (nearer, told[0]);
        }
        if (bare < HalfBare) return (best, things);
        var more = Gather([all, .. others], size, tallest: Tallest);
        var fuller = Around(more, size, here);
        return here.BareShare(fuller) < bare - ClearlyLess && scene.Cuts(fuller) <= least ? (fuller, more) : (best, things);
    }

    internal static Rect Around(Rect things, Vector2 size, PhotoScene scene)
    {
        var usual = Usual(things, size, scene);
        var cuts = scene.Cuts(usual);
        if (cuts == 0) return usual;
        var (best, least) = (usual, float.PositiveInfinity);
        foreach (var width in (ReadOnlySpan<float>)[size.X, size.Y, size.Y * Narrow])
        {
            if (Scale(things, new(width, size.Y)) > Largest) continue;
            var (area, price) = Best(things, new(width, size.Y), scene, Nearest, StillInIt);
            if (price < least && scene.Cuts(area) < cuts) (best, least) = (area, price);
        }
        return best;
    }

    static Rect Usual(Rect things, Vector2 size, PhotoScene scene)
    {
        if (Scale(things, size) is > Largest and var tall) return Upright(new(size.X * Largest, size.Y * tall));
        var (best, least) = Best(things, size, scene);
        if (scene.IsRoom == null) return best;
        foreach (var (width, dearer) in (ReadOnlySpan<(float, float)>)[((size.X + size.Y) / 2, Square), (size.Y, Square), (size.Y * Narrow, 2 * Square)])
        {
            if (Scale(things, new(width, size.Y)) > Largest) continue;
            var (upright, price) = Best(things, new(width, size.Y), scene);
            if (price + dearer < least) (best, least) = (upright, price + dearer);
        }
        return best;

        // All in it is small enough: it grows only to cut nobody in two.
        Rect Upright(Vector2 needed)
        {
            var best = Rect.Around(things.Center, needed);
            foreach (var most in (ReadOnlySpan<float>)[1, Largest])
            {
                var least = float.PositiveInfinity;
                foreach (var width in (ReadOnlySpan<float>)[needed.X, MathF.Min(needed.Y, needed.X), needed.Y * Narrow])
                    if (width >= things.Width + 2 * Air && Best(things, new(width, needed.Y), scene, most: most) is var one && one.Price < least) (best, least) = one;
                if (scene.Cuts(best) == 0) break;
            }
            return best;
        }
    }

    static (Rect Area, float Price) Best(Rect things, Vector2 size, PhotoScene scene, float nearest = 1, float aside = FarthestAside, float most = Largest)
    {
        var smallest = MathF.Max(nearest, Scale(things, size));
        var (best, least) = (Rect.Around(things.Center, size * smallest), float.PositiveInfinity);
        for (var i = 0; i <= Sizes; i++)
        {
            var scale = smallest + (most - smallest) * i / Sizes;
            var farthest = size * scale * aside;
            var spare = Vector2.Max((size * scale - things.Size) / 2 - new Vector2(Air), default);
            var room = Vector2.Min(spare, farthest);
            for (var x = -room.X; x <= room.X; x += Step)
                for (var y = -room.Y; y <= room.Y; y += Step)
                {
                    var area = scene.InView(Rect.Around(things.Center + new Vector2(x, y), size * scale));
                    var price = MathF.Abs(scale - 1) * Larger + new Vector2(x, y).Length() * Aside + scene.Price(area);
                    if (price < least) price += scene.BareShare(area) * Bare;
                    if (price < least) (best, least) = (area, price);
                }
        }
        return (best, least);
    }

    /// How much larger than usual a photo has to be to hold them.
    internal static float Scale(Rect things, Vector2 size) => MathF.Max((things.Width + 2 * Air) / size.X, (things.Height + 2 * Air) / size.Y);
}
