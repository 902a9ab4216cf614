/*
 * Paints 4 x 4 sprites from rows of marks and asks LooksTheSameTurned whether turning them would
 * show.
 */
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine.Tests.Drawing;

public sealed class PlainPictureTests
{
    /// <summary>
    /// The second tile has one odd pixel in 16, close in shade, and still counts as plain. The last
    /// one survives a half turn, but a quarter turn makes rows of its columns.
    /// </summary>
    [Theory]
    [InlineData("....  ....  ....  ....", true)]
    [InlineData("....  .,..  ....  ....", true)]                   // a speck of another shade
    [InlineData("####  ....  ....  ....", false)]
    [InlineData("#..#  #..#  #..#  #..#", false)]                  // the same on its head, not on its side
    public void A_picture_is_plain_when_nobody_sees_which_way_up_it_is(string rows, bool isPlain)
    {
        var colors = Array.ConvertAll(rows.Replace(" ", "").ToCharArray(), static mark => mark switch
        {
            '#' => Color.White, ',' => new Color(0.2f, 0.1f, 0.3f), _ => new Color(0.1f, 0.1f, 0.2f),
        });
        Assert.Equal(isPlain, Sprite.FromPixels("tile", 4, 4, colors).LooksTheSameTurned());
    }
}
