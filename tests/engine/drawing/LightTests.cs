/*
 * Puts things, flames and effects into a room, draws it in memory and compares colours at places
 * given in world units. The constructor builds what the tests share: the grey wall, the shade
 * along its edges and a BoardLight. Some tests switch that light off through BoardLight.Main, to
 * check what must hold without it as well. Seen reads the colour at a place, and most checks
 * compare two places or two pictures, since the exact brightness depends on the light.
 */
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Particles;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

/// Light and shadow on a board: a room with grey back wall from (-4, -4) to (4, 4).
public sealed class LightTests : ScreenshotTests
{
    /// <summary>
    /// The first corner comes again at the end to close the walls; the back wall's shape uses just
    /// the first four points.
    /// </summary>
    static readonly Vector2[] outline = [new(-4, -4), new(4, -4), new(4, 4), new(-4, 4), new(-4, -4)];

    public LightTests() : base(PictureMode.Memory)
    {
        var room = new SceneObject("room").AddComponent<ShapeRenderer>();
        (room.Color, room.SortingOrder, room.PointCount) = (new(0.3f, 0.3f, 0.3f), -10, 4);
        for (var i = 0; i < 4; i++) room.SetPoint(i, outline[i]);
        var shade = room.SceneObject.AddComponent<RoomShade>();
        (shade.Color, shade.SortingOrder) = (Color.Black.WithAlpha(0.6f), -4);
        shade.SetWalls(new WallShape(0.1f, outline));
        new SceneObject("light").AddComponent<BoardLight>().SortingOrder = 59;
    }

    [Fact]
    public void A_thing_throws_its_shadow_on_the_back_wall_to_the_lower_left()
    {
        var thing = new SceneObject("thing").AddComponent<SpriteRenderer>();
        thing.Sprite = Sprite.FromPixels("thing", 2, 2, [Color.Red, Color.Red, Color.Red, Color.Red], 1);

        using var picture = Screenshot();
        // The thing reaches from -1 to 1, so both places are on the wall just outside its corners.
        // The lower left one must be darker by more than a fifth.
        Assert.True(Seen(picture, -1.1f, -1.1f).Green < Seen(picture, 1.1f, 1.1f).Green * 0.8f);
        Assert.Equal(SKColors.Red, Seen(picture, 0, 0));
    }

    /// Players see each moment, but a film of a level only some.
    [Fact]
    public void Every_picture_has_the_shadows_of_its_own_moment()
    {
        var thing = new SceneObject("thing").AddComponent<SpriteRenderer>();
        thing.Sprite = Sprite.FromPixels("thing", 2, 2, [Color.Red, Color.Red, Color.Red, Color.Red], 1);
        // This picture makes shadows for the old place. The nine frames after the move are not
        // drawn, so shadows kept from here would show up in the next picture.
        Screenshot().Dispose();
        thing.Transform.LocalPosition = new(2.5f, 2.5f, 0);
        Game.Frames(9);

        using var picture = Screenshot();
        // The thing now begins at 2.5 - 1 = 1.5, so (1.4, 1.4) is in its new shadow, while (-1.1,
        // -1.1) was in the old one and must be clear again.
        Assert.True(Seen(picture, 1.4f, 1.4f).Green < Seen(picture, -1.1f, -1.1f).Green * 0.8f);
    }

    [Fact]
    public void A_flame_lights_what_is_around_it_but_not_what_is_behind_a_wall()
    {
        var wall = new WallShape(0.5f, new Vector2[] { new(0, -4), new(0, 4) });
        new SceneObject("wall").AddComponent<WallEdges>().SetWalls(wall, wall, onOthers: false);
        var flame = new SceneObject("flame").AddComponent<SpriteRenderer>();
        // One pixel at 4 pixels to a world unit makes a flame 0.25 wide, so the places looked at
        // below show the wall and not the flame itself.
        flame.Sprite = Sprite.FromPixels("flame", 1, 1, [Color.White], 4);
        flame.Sprite.Data = flame.Sprite.Data with { Lamp = new(Vector2.Zero, Reach: 3, new(1, 0.6f, 0.2f)) };
        flame.Transform.LocalPosition = new(-1.2f, 0, 0);

        using var picture = Screenshot();
        // Both places are within the reach of 3, about 0.8 and 1.8 from the flame, but the wall at
        // x 0 stands before the second.
        var (near, behind) = (Seen(picture, -2, 0.2f), Seen(picture, 0.6f, 0.2f));
        Assert.True(near.Red > near.Blue * 1.5f && near.Red > behind.Red * 1.3f, $"{near} beside the flame, {behind} behind the wall");
    }

    [Fact]
    public void Light_from_behind_leaves_those_before_it_their_colours()
    {
        var thing = new SceneObject("thing").AddComponent<SpriteRenderer>();
        thing.Sprite = Sprite.FromPixels("thing", 1, 1, [new(0.4f, 0.4f, 0.4f)], 0.5f);
        var (fromFront, fromBehind) = (LightUp(isBehind: false), LightUp(isBehind: true));
        // The thing's own grey is 0.4 * 255 = 102. Taking it off leaves what the light adds, which
        // must be more than twice as much from the front.
        Assert.True(fromFront.Thing.Red - 102 > 2 * (fromBehind.Thing.Red - 102), $"{fromFront.Thing} from the front, {fromBehind.Thing} from behind");
        // At x 2 there is bare wall, since the thing ends at 1, and the gold, 6 wide, reaches to
        // 3. Being behind must change nothing there.
        Assert.Equal(fromFront.Wall, fromBehind.Wall);

        (SKColor Thing, SKColor Wall) LightUp(bool isBehind)
        {
            var gold = new SceneObject("gold");
            gold.SetActive(false);
            var effect = gold.AddComponent<ParticleSystem>();
            effect.SortingOrder = -1;
            effect.Effect = new(new ParticleLayer
            {
                sprites = [Sprite.FromPixels("gold", 1, 1, [Color.Black], 1)], glow = true, isBehind = isBehind, burst = new(1, 1), life = new(9, 9), size = new(6, 6),
            });
            gold.SetActive(true);
            Game.Frames(2);
            using var picture = Screenshot();
            // Both calls use the same room, so the first gold has to go before the second is lit.
            gold.Destroy();
            return (Seen(picture, 0, 0), Seen(picture, 2, 0));
        }
    }

    /// Also on a machine that can't afford light and shadow; what only dims the board stays dark.
    [Theory, InlineData(true, true), InlineData(false, true), InlineData(true, false)]
    public void Fire_lights_up_the_night(bool isLit, bool yieldsToFire)
    {
        BoardLight.Main!.Enabled = isLit;
        var flame = new SceneObject("flame").AddComponent<SpriteRenderer>();
        flame.Sprite = Sprite.FromPixels("flame", 1, 1, [Color.White], 4);
        flame.Sprite.Data = flame.Sprite.Data with { Lamp = new(Vector2.Zero, Reach: 3, Color.White) };
        flame.Transform.LocalPosition = new(-2, 0, 0);
        var night = new SceneObject("night").AddComponent<Darkness>();
        (night.Color, night.SortingOrder, night.YieldsToFire) = (Color.Black.WithAlpha(0.9f), 49, yieldsToFire);

        using var picture = Screenshot();
        // Under a night of 0.9 even white would be no brighter than about 25, so a red over 200
        // shows that the night has given way.
        Assert.Equal(yieldsToFire, Seen(picture, -2, 0).Red > 200);
        // This is 5.5 from the flame and out of its reach of 3, so it stays dark in all three
        // cases.
        Assert.True(Seen(picture, 3.5f, 0).Red < 20);
    }

    /// The player himself goes on seeing the night.
    [Theory, InlineData(true), InlineData(false)]
    public void A_photo_is_taken_with_a_flash(bool isLit)
    {
        BoardLight.Main!.Enabled = isLit;
        new SceneObject("thing").AddComponent<SpriteRenderer>().Sprite = Sprite.FromPixels("thing", 1, 1, [Color.Red], 0.5f);
        var night = new SceneObject("night").AddComponent<Darkness>();
        (night.Color, night.SortingOrder) = (Color.Black.WithAlpha(0.9f), 49);

        // This only asks for the photo; it is made while the screenshot below is drawn, so the two
        // lines can't change places.
        BoardPhoto.Take(Rect.Around(default, new(1)));
        using var picture = Screenshot();

        Assert.Equal(SKColors.Red, MiddleOfPhoto());
        // The same red thing under the night is about 255 * 0.1 = 25 on the screen, though it is
        // pure red in the photo.
        Assert.True(Seen(picture, 0, 0).Red < 50);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_shaken_picture_moves_with_all_that_is_in_it_and_comes_to_rest(bool isLit)
    {
        BoardLight.Main!.Enabled = isLit;
        var thing = new SceneObject("thing").AddComponent<SpriteRenderer>();
        thing.Sprite = Sprite.FromPixels("thing", 1, 1, [Color.Red], 0.5f);
        var eye = new SceneObject("eye").AddComponent<Camera>();
        eye.Shake(new(1, 0), 0.5f);
        // The frames add up, so the pictures are taken after 1, 3 and 43 of them.
        foreach (var frames in (int[])[1, 2, 40])
        {
            Game.Frames(frames);
            using var picture = Screenshot();
            // Jolt is in view units, while Seen takes world units.
            var middle = eye.Jolt.X / ViewFit.UnitsPerWorldUnit;
            Assert.Equal(frames < 40, MathF.Abs(middle) > 0.1f);
            // The thing is 2 wide. Red at 0.9 to both sides of the moved middle, and none at 1.1,
            // shows that it has moved by just the jolt and kept its size.
            Assert.Equal((SKColors.Red, SKColors.Red), (Seen(picture, middle - 0.9f, 0), Seen(picture, middle + 0.9f, 0)));
            Assert.NotEqual(SKColors.Red, Seen(picture, middle - 1.1f, 0));
        }
    }

    static SKColor Seen(SKBitmap picture, float x, float y)
    {
        // Half the picture's height shows RestingSize world units, so this is the number of pixels
        // in one. It holds for a camera at rest in the middle; a caller with a shaken picture must
        // add the shift itself.
        var unit = picture.Height / 2 / Camera.RestingSize;
        return picture.GetPixel((int)(picture.Width / 2 + x * unit), (int)(picture.Height / 2 - y * unit));
    }
}
