namespace Lavafall.Game.Tests.Board;

public sealed class PhotoFrameTests
{
    /// The subject's head is in the middle, and another one so far beside it.
    [Theory]
    [InlineData(2, true)]           // half of it would be cut off: it comes into the photo
    [InlineData(3.4f, false)]       // it stays out, whole
    [InlineData(9, false)]
    public void The_edge_of_a_photo_cuts_off_no_head(float place, bool isSeen)
    {
        var (subject, other) = (Rect.Around(default, new(1)), Rect.Around(new(place, 0), new(1)));

        var photo = PhotoFrame.Around(subject, 4, [subject, other], []);

        Assert.Equal(photo, photo.Encapsulate(subject));
        Assert.Equal(isSeen, photo == photo.Encapsulate(other));
        Assert.Equal(isSeen, photo.Overlaps(other));
    }
}
