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
}
