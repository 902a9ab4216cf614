/*
 * Builds a gate of three pieces under one StillPicture, in front of a large red thing, and looks
 * at three points while gate and camera change. The pieces have orders 1 and 2, below the thing's
 * 20, so they are seen only if the picture's own 49 counts for them together. Among themselves
 * their own orders still decide, which puts the knob over the other post.
 */
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

/// Pieces that are drawn once, as one picture.
public sealed class StillPictureTests() : ScreenshotTests(PictureMode.Memory)
{
    [Fact]
    public void Its_pieces_are_seen_together_at_its_order_wherever_object_and_camera_go()
    {
        Add("thing", Color.Red, new(0, 0), 6, 20, null);
        var gate = new SceneObject("gate");
        gate.AddComponent<StillPicture>().SortingOrder = 49;
        Add("post", Color.Blue, new(-1.2f, 0), 1, 1, gate.Transform);
        Add("knob", Color.Green, new(1.2f, 0), 1, 2, gate.Transform);
        Add("other post", Color.Blue, new(1.2f, 0), 1, 1, gate.Transform);
        var camera = new SceneObject("camera").AddComponent<Camera>();

        foreach (var (x, size) in new[] { (0, 9.6f), (1, 9.6f), (1, 4.8f), (0, 9.6f) })
        {
            (gate.Transform.LocalPosition, camera.Size) = (new(x, 0, 0), size);
            // The first look comes right after the change, the second when things have rested.
            foreach (var frames in (int[])[1, 20])
            {
                Game.Frames(frames);
                Assert.Equal((SKColors.Blue, SKColors.Red, SKColors.Lime), (Seen(x - 1.2f), Seen(x), Seen(x + 1.2f)));
            }
        }

        SKColor Seen(float at)
        {
            using var picture = Screenshot();
            // At size 4.8 a unit takes twice as many pixels as at 9.6.
            return picture.GetPixel((int)(picture.Width / 2 + at * picture.Height / 2 / camera.Size), picture.Height / 2);
        }
    }

    static void Add(string name, Color color, Vector2 at, int size, int order, Transform? parent)
    {
        var made = new SceneObject(name, parent).AddComponent<SpriteRenderer>();
        (made.Sprite, made.Color, made.SortingOrder) = (Sprite.FromPixels(name, 1, 1, [Color.White], 1f / size), color, order);
        made.Transform.LocalPosition = at.ToVector3();
    }
}
