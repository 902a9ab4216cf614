/*
 * Measures in real screenshots how bright a chosen figure is, before and after the lose popup is
 * shown. It needs a picture mode that draws, since the result is read from pixels.
 */
using SkiaSharp;

namespace Lavafall.Game.Tests.Levels;

public sealed class PopupShadeTests
{
    [Fact]
    public void Chosen_figures_stand_bright_before_the_shade_when_the_level_ends()
    {
        using var game = new TestGame(scene: "samples/before_the_shade", picture: PictureMode.OffscreenGl);
        game.Driver.Run(0.2f);
        Assert.InRange(Brightness(), 0, 30);
        TestGame.Raise("show_lose");
        Assert.InRange(Brightness(), 80, 255);

        // Of the ogre's middle
        float Brightness()
        {
            var file = Path.Combine(game.Folder, "picture.png");
            game.Driver.Screenshot(file);
            using var picture = SKBitmap.Decode(file);
            // World to screen, then to the picture's own scale. Screen heights count upwards and
            // bitmap rows downwards, hence the subtraction below.
            var middle = Camera.Main!.WorldToScreen(game.Driver.Find("ogre").Transform.Position2D + new Vector2(0, 1.3f))
                * picture.Width / Screen.Width;
            // Averages the green channel over 20 by 20 pixels, which gives the 400.
            var sum = 0f;
            for (var x = -10; x < 10; x++)
                for (var y = -10; y < 10; y++)
                    sum += picture.GetPixel((int)middle.X + x, picture.Height - (int)middle.Y + y).Green;
            return sum / 400;
        }
    }
}
