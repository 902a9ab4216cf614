/*
 * Puts coloured squares and a particle behind the board, at negative sorting orders, and checks
 * single pixels against where things must be. Seen takes a new screenshot for each point it is
 * asked for and so runs one more frame each time. A copy of the background must give way at once
 * when something moves, changes colour or is switched off.
 */
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Particles;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

/// What lies behind the board is copied from frame to frame; nobody may see that.
public sealed class StillGroundTests() : ScreenshotTests(PictureMode.Memory)
{
    [Fact]
    public void What_moves_or_rests_behind_the_board_is_always_seen_where_it_is()
    {
        Add("wall", Color.Blue, 100, -30);
        var cart = Add("cart", Color.Red, 2, -20);
        var sign = Add("sign", Color.Green, 2, -10);
        sign.Transform.LocalPosition = new(0, 6, 0);

        // Long enough for each rest to become part of the copy.
        foreach (var x in (float[])[0, 0.5f, 3, -3])
        {
            cart.Transform.LocalPosition = new(x, 0, 0);
            foreach (var frames in (int[])[1, 1, 60])
            {
                Game.Frames(frames);
                Assert.Equal((SKColors.Red, SKColors.Lime), (Seen(x, 0), Seen(0, 6)));
                // The cart is 2 wide, so this point is bare wall for each x. At -3 it is 0.5,
                // while the cart covers -4 to -2.
                Assert.Equal(SKColors.Blue, Seen(-x - 2.5f, 0));
            }
        }
        sign.Color = Color.Red;
        Assert.Equal(SKColors.Red, Seen(0, 6));
        sign.Enabled = false;
        Assert.Equal(SKColors.Blue, Seen(0, 6));
    }

    [Fact]
    public void Particles_fly_on_behind_the_board()
    {
        Add("wall", Color.Blue, 100, -30);
        var spark = new SceneObject("spark");
        // Kept inactive until the effect is complete, so that it starts with its layer set.
        spark.SetActive(false);
        var effect = spark.AddComponent<ParticleSystem>();
        effect.SortingOrder = -20;
        effect.Effect = new(new ParticleLayer
        {
            sprites = [Sprite.FromPixels("spark", 1, 1, [Color.Red], 1)], burst = new(1, 1), life = new(9, 9), direction = 0, spread = 0,
            speed = new(1, 1), size = new(2, 2),
        });
        spark.SetActive(true);
        Game.Frames(1);
        Assert.Equal(SKColors.Red, Seen(0, 0));
        Game.Run(3);
        // At speed 1 the spark is now near 3 and, being 2 wide, covers 2 to 4. Its life of 9 is
        // not over.
        Assert.Equal((SKColors.Blue, SKColors.Red), (Seen(0, 0), Seen(3, 0)));
    }

    static SpriteRenderer Add(string name, Color color, int size, int order)
    {
        var made = new SceneObject(name).AddComponent<SpriteRenderer>();
        (made.Sprite, made.Color, made.SortingOrder) = (Sprite.FromPixels(name, 1, 1, [Color.White], 1f / size), color, order);
        return made;
    }

    SKColor Seen(float x, float y)
    {
        using var picture = Screenshot();
        // Half the height shows RestingSize units, which gives the pixels per unit.
        var unit = picture.Height / 2 / Camera.RestingSize;
        return picture.GetPixel((int)(picture.Width / 2 + x * unit), (int)(picture.Height / 2 - y * unit));
    }
}
