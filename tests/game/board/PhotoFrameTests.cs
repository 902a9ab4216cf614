namespace Lavafall.Game.Tests.Board;

public sealed class PhotoFrameTests
{
    [Fact]
    public void A_photo_holds_what_is_near_its_subject_and_leaves_out_what_is_far()
    {
        var (subject, far, near) = (Rect.Around(default, new(1)), Rect.Around(new(9, 0), new(1)), Rect.Around(new(0, 3), new(1)));

        Assert.Equal(subject.Encapsulate(near), PhotoFrame.Gather([subject, far, near], new(4)));
    }

    /// Side by side, they would lie so far apart that one stays out.
    [Fact]
    public void What_is_told_may_lie_far_above_its_subject()
    {
        var (subject, above) = (Rect.Around(default, new(1)), Rect.Around(new(0, 5), new(1)));

        var all = PhotoFrame.Told([subject, Rect.Around(new(5, 0), new(1)), above], new(4), []);
        var photo = PhotoFrame.Around(all, new(4), new());

        Assert.Equal(subject.Encapsulate(above), all);
        Assert.Equal(photo, photo.Encapsulate(all));
    }

    /// A stone can't get to somebody any more.
    [Theory]
    [InlineData(5, true)]
    [InlineData(9, false)]
    public void A_photo_shows_somebody_of_whom_it_tells(float below, bool hasStone)
    {
        var (stone, somebody) = (Rect.Around(default, new(1)), Rect.Around(new(0, -below), new(1)));

        var all = PhotoFrame.Told([stone, somebody], new(4), [somebody]);

        Assert.Equal(hasStone ? stone.Encapsulate(somebody) : somebody, all);
    }

    /// The subject's head is in the middle, and another one so far beside it.
    [Theory]
    [InlineData(2, true)]           // half of it would be cut off: it comes into the photo
    [InlineData(5, false)]       // it stays out, whole
    [InlineData(9, false)]
    public void The_edge_of_a_photo_cuts_off_no_head(float place, bool isSeen)
    {
        var (subject, other) = (Rect.Around(default, new(1)), Rect.Around(new(place, 0), new(1)));

        var photo = PhotoFrame.Around(subject, new(4), new() { Heads = [subject, other] });

        Assert.Equal(photo, photo.Encapsulate(subject));
        Assert.Equal(isSeen, photo == photo.Encapsulate(other));
        Assert.Equal(isSeen, photo.Overlaps(other));
    }

    /// He stands on a pin above the subject. It would be worth seeing, but his legs would hang in with it.
    [Fact]
    public void Nobody_is_seen_without_his_head()
    {
        var (subject, head, pin) = (Rect.Around(default, new(1)), Rect.Around(new(0, 4.2f), new(1)), Rect.Around(new(0, 3.5f), new(0.4f)));

        var photo = PhotoFrame.Around(subject, new(4), new() { Heads = [subject, head], Company = [pin] });

        Assert.InRange(photo.Max.Y, subject.Max.Y, head.Min.Y - 0.3f);
    }

    /// The pins that would still show with it are worth less.
    [Fact]
    public void No_company_tempts_the_edge_into_a_head()
    {
        var (subject, other, pin) = (Rect.Around(default, new(1)), Rect.Around(new(4.5f, 0), new(1)), Rect.Around(new(4.1f, 0), new(0.4f)));

        var photo = PhotoFrame.Around(subject, new(4), new() { Heads = [subject, other], Company = [pin, pin, pin, pin] });

        Assert.InRange(photo.Max.X, photo.Min.X, other.Min.X + 0.05f);
    }

    /// Both stand so near that the usual photo holds a part of one of them, and they are too wide for the largest.
    [Fact]
    public void A_closer_photo_is_better_than_half_of_somebody()
    {
        var (subject, left, right) = (Rect.Around(default, new(1)), Rect.Around(new(-3.2f, 0), new(3.6f)), Rect.Around(new(3.2f, 0), new(3.6f)));

        var photo = PhotoFrame.Around(subject, new(4), new() { Uncut = [left, right] });

        Assert.Equal(photo, photo.Encapsulate(subject));
        Assert.False(photo.Overlaps(Inner(left)) || photo.Overlaps(Inner(right)));
    }

    /// A tuft of hair may be seen.
    static Rect Inner(Rect somebody) => Rect.Around(somebody.Center, somebody.Size - new Vector2(0.5f));

    /// Between two rows of others there is room for the first of the things that are told, not for a photo of both.
    [Fact]
    public void Less_of_what_is_told_is_better_than_half_of_somebody()
    {
        var (subject, told) = (Rect.Around(default, new(1)), Rect.Around(new(2.6f, 0), new(1)));
        List<Rect> rows = [Rect.Around(new(0, 2.4f), new(8, 2)), Rect.Around(new(0, -2.4f), new(8, 2))];

        var (photo, things) = PhotoFrame.Of([subject, told], [], new(4), new() { Uncut = rows });

        Assert.Equal(subject, things);
        Assert.All(rows, row => Assert.False(photo.Overlaps(Inner(row))));
    }

    /// Beyond the edge of the screen there is nothing to be photographed: all in a row that reaches from edge to edge come into the photo.
    [Fact]
    public void A_photo_keeps_within_the_screen()
    {
        var (screen, row) = (Rect.Around(default, new(5.12f, 10)), new List<Rect> { Rect.Around(new(-2, 0), new(1)), Rect.Around(default, new(1)), Rect.Around(new(2.05f, 0), new(1)) });

        var photo = PhotoFrame.Around(row[0], new(4), new() { Heads = row, View = screen });

        Assert.All(row, head => Assert.Equal(photo, photo.Encapsulate(head)));
    }

    /// What is as near as this would be cut in two by a photo that has its subject in the middle.
    [Fact]
    public void No_chest_is_cut_in_two()
    {
        var (subject, chest) = (Rect.Around(default, new(1)), Rect.Around(new(2, 0), new(1)));

        var photo = PhotoFrame.Around(subject, new(4), new() { Uncut = [chest] });

        Assert.True(photo == photo.Encapsulate(chest) || !photo.Overlaps(chest));
    }

    /// The usual photo would cut a knob in two. It is worth moving a little, and not half of somebody.
    [Fact]
    public void A_photo_moves_for_a_knob_and_not_at_the_cost_of_a_head()
    {
        var (subject, knob, head) = (Rect.Around(default, new(1)), Rect.Around(new(0, -2), new(0.8f)), Rect.Around(new(0, 2.1f), new(1)));

        var photo = PhotoFrame.Around(subject, new(4), new() { Details = [knob] });
        var withHead = PhotoFrame.Around(subject, new(4), new() { Details = [knob], Heads = [head] });

        Assert.True(photo == photo.Encapsulate(knob) || !photo.Overlaps(Rect.Around(knob.Center, new(0.7f))));
        Assert.Equal(withHead, withHead.Encapsulate(head));
    }

    /// A bite lies in a hole, far above who wants it.
    [Theory]
    [InlineData(4, true)]
    [InlineData(6, false)]
    public void A_place_where_nobody_is_seen_has_whoever_is_near(float below, bool isSeen)
    {
        var (bite, somebody) = (Rect.Around(default, new(1)), Rect.Around(new(0, -below), new(1)));

        var (photo, _) = PhotoFrame.Of([bite], [somebody], new(4), new() { Heads = [somebody] });

        Assert.Equal(isSeen, photo == photo.Encapsulate(somebody));
    }

    [Fact]
    public void A_photo_lies_over_the_room_and_not_the_ground_below()
    {
        var subject = Rect.Around(default, new(1));

        var photo = PhotoFrame.Around(subject, new(8, 4), new() { IsRoom = static place => place.Y > -0.5f });

        Assert.InRange(photo.Center.Y, 0.5f, 1.5f);
        Assert.True(photo.Width > photo.Height);
        Assert.Equal(photo, photo.Encapsulate(subject));
    }

    /// Somebody stands right over the subject, too tall for a usual photo: it would lie below him, over the ground.
    [Fact]
    public void An_upright_photo_is_better_than_half_a_photo_of_the_ground()
    {
        var (subject, tall, head) = (Rect.Around(default, new(1)), Rect.Around(new(0, 3), new(1, 3.8f)), Rect.Around(new(0, 4.4f), new(1)));

        var (photo, _) = PhotoFrame.Of([subject], [tall], new(8, 4), new() { Heads = [head], Uncut = [tall], IsRoom = static place => place.Y > -0.5f });

        Assert.Equal(photo, photo.Encapsulate(subject).Encapsulate(tall));
    }

    /// The usual photo is 8 wide and 4 high.
    [Theory]
    [InlineData(4, 4), InlineData(3, 3)]
    public void In_a_shaft_a_photo_is_square_or_narrow(float shaft, float expected)
    {
        var photo = PhotoFrame.Around(Rect.Around(default, new(1)), new(8, 4), new() { IsRoom = place => MathF.Abs(place.X) < shaft / 2 });

        Assert.Equal(expected, photo.Width, 0.01f);
    }

    /// The photo is 8 wide and 4 high around the middle. Somebody stands at each of these places.
    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 0, 3f)]
    [InlineData(1, 1, 3f, -3f)]
    public void A_note_on_a_photo_hides_nobody(float right, float above, params float[] places)
    {
        var people = Array.ConvertAll(places, static x => Rect.Around(new(x, -1), new(1, 2)));

        Assert.Equal(new(right, above), PhotoCorner.Free(Rect.Around(default, new(8, 4)), [.. people]));
    }
}
