using Lavafall.Engine.Drawing;
using Lavafall.Engine.Particles;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

public sealed class BoardPhotoTests() : ScreenshotTests(PictureMode.None)
{
    /// A game without a window draws only when it is asked for a picture. What the photo shows may be gone by then.
    [Fact]
    public void ShowsTheMomentInWhichItWasTaken()
    {
        using (Screenshot()) { }
        BoardPhoto.Take(Rect.Around(default, new(2)));
        Game.Frames(1);
        Assert.Null(Game.Runtime.Picture.Photo.Wanted);
    }

    /// The popup comes, with a frame for it, though nobody has looked yet.
    [Fact]
    public void HasItsShapeBeforeItIsTaken()
    {
        BoardPhoto.Take(Rect.Around(default, new(2, 4)));
        Assert.Equal(0.5f, Game.Runtime.Picture.Photo.Shape);
    }

    /// A white puff lies around the middle, and is 2 wide; the place that is to be clear is so far beside it.
    [Theory]
    [InlineData(0.5f, 1, false, true)]
    [InlineData(1.5f, 1, false, false)]
    [InlineData(0.5f, 0.2f, false, false)]       // it has thinned, and hides nothing
    [InlineData(0.5f, 1, true, false)]          // light
    public void No_smoke_hides_a_face(float x, float thick, bool glow, bool isLeftOut)
    {
        new SceneObject("face").AddComponent<SpriteRenderer>().Sprite = Sprite.FromPixels("face", 1, 1, [Color.Red], 0.2f);
        var node = new SceneObject("smoke");
        node.SetActive(false);
        var smoke = node.AddComponent<ParticleSystem>();
        smoke.SortingOrder = 1;
        smoke.Effect = new([new() { sprites = [Sprite.FromPixels("puff", 1, 1, [Color.White], 1)], life = new(9, 9), burst = new(1, 1), size = new(2, 2), glow = glow, colors = [Color.White with { A = thick }] }]);
        node.SetActive(true);
        Game.Frames(1);

        BoardPhoto.Take(Rect.Around(default, new(1)), new Vector2(x, 0));
        using var picture = Screenshot();

        Assert.Equal(isLeftOut, MiddleOfPhoto() == SKColors.Red);
        Assert.NotEqual(SKColors.Red, picture.GetPixel(picture.Width / 2, picture.Height / 2));
    }

    /// For a photo, the board is drawn twice at one moment: what falls is as fast, and as long, in the second picture.
    [Fact]
    public void Falling_lava_looks_as_before_when_one_is_taken()
    {
        var drop = new SceneObject("drop").AddComponent<FluidRenderer>();
        using (Screenshot()) { }
        drop.Transform.Position -= new Vector3(0, 1, 0);
        Game.Frames(1);

        BoardPhoto.Take(Rect.Around(default, new(1)), Vector2.Zero);
        using (Screenshot()) { }

        Assert.True(drop.AsDrop(out _).Velocity.Y < -1);
    }
}
