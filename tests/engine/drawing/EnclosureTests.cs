/*
 * Draws the king in a black room 0.8 units wide and counts the bright pixels inside and beyond its
 * walls. With order 5 he must be cut off at them, even when his feet are at -1.2, under the room's
 * lower edge at -1. With order 50, which is over the Enclosure's limit of 48, he is seen outside
 * too.
 */
using Lavafall.Engine.Animation;

namespace Lavafall.Engine.Tests.Drawing;

/// A room narrower than the king who stands in it, or has sunk through its floor.
public sealed class EnclosureTests() : ScreenshotTests(PictureMode.Memory)
{
    const float HalfWidth = 0.4f;
    const int Height = 8;

    [Theory, InlineData(5, 0, false), InlineData(5, -1.2f, false), InlineData(50, 0, true)]
    public void Who_stands_in_a_room_is_not_seen_beyond_it_unless_he_is_before_its_walls(int order, float feet, bool isSeen)
    {
        var room = new SceneObject("room");
        room.SetActive(false);
        var shape = room.AddComponent<ShapeRenderer>();
        (shape.Color, shape.SortingOrder, shape.PointCount) = (Color.Black, -10, 2 * Height);
        for (var i = 0; i < Height; i++)                      // so many that its sides are straight
        {
            // The left side is filled from the front and the right side from the back, so the
            // outline runs round without crossing itself: i = 0 sets points 0 and 15, both at y
            // -1.
            shape.SetPoint(i, new(-HalfWidth, i - 1));
            shape.SetPoint(2 * Height - 1 - i, new(HalfWidth, i - 1));
        }
        room.AddComponent<Enclosure>().Below = 48;
        room.SetActive(true);
        var node = new SceneObject("king");
        node.SetActive(false);
        var king = node.AddComponent<SkeletalAnimation>();
        (king.Asset, king.SortingOrder) = (new(Game.Runtime.Art.Sprite("rigs/king"), [], []), order);
        node.Transform.Position = new(0, feet, 0);
        node.SetActive(true);

        using var picture = Screenshot();
        var unit = picture.Height / 2 / Camera.RestingSize;
        var (inside, beyond) = (0, 0);
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
            {
                if (picture.GetPixel(x, y).Red < 60) continue;
                // A margin of 0.1 beyond the wall still counts as inside, so a soft edge does not
                // fail the test.
                if (MathF.Abs(x - picture.Width / 2) / unit < HalfWidth + 0.1f) inside++;
                else beyond++;
            }
        Assert.Equal((true, isSeen), (inside > 0, beyond > 0));
    }
}
