/*
 * Bakes an art folder with a single drawing, box.svg, and checks what ArtLibrary hands out, when
 * it bakes and what it leaves in the cache folder. The constructor writes the drawing and its
 * pieces.json into a temporary folder; xunit makes a new instance for each test case, so no case
 * sees another's files, and Dispose removes them. Many tests go through ColorOfBox, which opens a
 * new library over the same two folders, so its count of baked books tells whether the files left
 * by an earlier call were enough. WriteBox changes the source between such calls.
 */
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

public sealed class ArtLibraryTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lavafall-art").FullName;

    string Art => Path.Combine(folder, "art");
    string Cache => Path.Combine(folder, "cache");

    public ArtLibraryTests()
    {
        Directory.CreateDirectory(Path.Combine(Art, "pieces"));
        File.WriteAllText(Path.Combine(Art, "pieces", "pieces.json"), """{"pieces": {"box": {"scale": 0.5}}}""");
        WriteBox("#0000FF");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Size_and_parts_are_in_world_units()
    {
        using var art = new ArtLibrary(Art, Cache);

        var box = art.Sprite("pieces/box");
        var lid = art.Sprite("pieces/box/lid");

        // Half a pixel of a 540 wide window for each drawing unit, 50 pixels for a world unit.
        Assert.Equal(new Vector2(2, 1), box.Size);
        // The origin is the pivot of the body, (100,100) in the drawing, which is the middle of
        // its lower edge. So x runs from -1 to 1, and y from 0 upwards.
        Assert.Equal(new Vector2(-1, 0), box.View.Min);
        Assert.Equal(["body", "lid"], Array.ConvertAll([.. box.Parts], part => part.PartName));
        Assert.Equal("body", lid.Parent);
        // The lid's pivot is at y 20 and the body's at y 100, with y pointing down in the drawing:
        // 80 units further up, times 0.5 / 50, makes 0.8.
        Assert.Equal(0.8f, lid.Joint.Y, 0.001);
        // The lid's lower edge is at y 20 too. The tolerance is a little over one pixel, which is
        // 1 / 50 = 0.02.
        Assert.Equal(0.8f, lid.Bounds.Y, 0.021);
        Assert.Equal(2, lid.Bounds.Width, 0.05);
    }

    [Fact]
    public void Baked_once_and_again_when_a_file_changes()
    {
        Assert.Equal((1, SKColors.Blue), ColorOfBox());
        // A count of 0 means that this second library found the book of the first in the cache.
        Assert.Equal((0, SKColors.Blue), ColorOfBox());

        WriteBox("#FF0000");

        Assert.Equal((1, SKColors.Red), ColorOfBox());
        // The book of the blue box must have gone when the red one came, or old books would pile
        // up.
        Assert.Single(Directory.GetFiles(Cache));
    }

    [Fact]
    public void What_a_package_brings_needs_no_baking_and_is_kept_later()
    {
        using (var packer = new ArtLibrary(Art, Cache))
        {
            packer.Prepare("pieces");
            // What is delivered has to be found without the cache: that is deleted next, and still
            // nothing is baked.
            packer.Deliver();
        }
        Directory.Delete(Cache, recursive: true);
        Assert.Equal((0, SKColors.Blue), ColorOfBox());

        using var art = new ArtLibrary(Art, Cache);
        art.Prepare("pieces");
        art.BakeRest();
        // The cache was deleted above, so this one book has been put there since.
        Assert.Single(Directory.GetFiles(Cache));
    }

    [Fact]
    public void What_another_game_is_just_writing_stays()
    {
        ColorOfBox();
        var kept = Assert.Single(Directory.GetFiles(Cache));
        // Both names are the book's own name with an ending, but one file is new and the other is
        // made a day old below. Age is the difference that decides which may go.
        string fresh = kept + ".4711.1", forgotten = kept + ".12.1";
        File.WriteAllText(fresh, "half");
        File.WriteAllText(forgotten, "half");
        File.SetLastWriteTimeUtc(forgotten, DateTime.UtcNow.AddDays(-1));
        // Without its book the next library has to bake and write again, and the forgotten file
        // must be gone after that run.
        File.Delete(kept);

        ColorOfBox();

        Assert.Equal(new HashSet<string> { kept, fresh }, new HashSet<string>(Directory.GetFiles(Cache)));
    }

    /// Missing, no baker at all, or one that goes without a word.
    [Theory]
    [InlineData("no-such-program")]
    [InlineData("cat")]
    [InlineData("true")]
    public void Without_the_help_of_another_process_the_library_bakes_itself(string program)
    {
        using var bakery = new Bakery(program);
        Assert.Equal((1, SKColors.Blue), ColorOfBox(bakery));
    }

    [Fact]
    public void Where_nothing_can_be_kept_the_pictures_are_made_each_time()
    {
        // A plain file takes the path of the cache folder, so the second call finds nothing kept
        // by the first and bakes again.
        File.WriteAllText(Cache, "no folder can be made here");
        Assert.Equal((1, SKColors.Blue), ColorOfBox());
        Assert.Equal((1, SKColors.Blue), ColorOfBox());
    }

    [Fact]
    public void Who_waits_for_pictures_sees_how_far_they_are()
    {
        var progress = new BakingProgress();
        progress.Begin(["king", "queen"]);
        progress.Paint();
        // Two pictures are wanted and one is painted, yet the share is not a half: one step more
        // is counted, which painting alone does not complete.
        Assert.Equal(1 / 3f, progress.Share);
        progress.Begin(["queen", "castle", "forest"]);   // somebody else waits for more
        // The queen is wanted twice but counts once: king, queen, castle and forest with the extra
        // step make five, and the one already painted still counts.
        Assert.Equal(1 / 5f, progress.Share);
        for (var i = 0; i < 3; i++) progress.Paint();
        Assert.Equal(4 / 5f, progress.Share);            // nobody can have them yet
        progress.End();
        // There were two calls of Begin, so the second End is the one that closes the last wait.
        progress.End();
        Assert.Equal(1, progress.Share);                 // also when some were not needed after all
        progress.Begin(["castle"]);
        // After all waits have ended, the next Begin counts from nothing; the four pictures
        // painted before no longer matter.
        Assert.Equal(0, progress.Share);
    }

    [Fact]
    public void Pictures_can_be_fetched_after_a_newer_game_has_cleared_the_cache()
    {
        ColorOfBox();
        using var art = new ArtLibrary(Art, Cache);
        var box = art.Sprite("pieces/box");

        // The sprite is known by now, but its picture is first asked for below. The folder
        // vanishes in between, and the picture must come all the same.
        Directory.Delete(Cache, recursive: true);

        using var pixels = SKBitmap.FromImage(box.Sheet.Picture);
        Assert.Equal(SKColors.Blue, pixels.GetPixel((int)box.Source.MidX, (int)box.Source.MidY));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(200, 0)]
    [InlineData(int.MaxValue, 0x7F)]       // numbers in it that ask for more memory than there is
    public void Damaged_cache_is_made_anew(int length, byte change)
    {
        ColorOfBox();
        var file = Directory.GetFiles(Cache)[0];
        var bytes = File.ReadAllBytes(file);
        // XOR with 0 leaves the bytes as they are, so the first two cases damage the file by
        // cutting it to 0 or 200 bytes. The third keeps the whole length and changes these eight
        // bytes.
        for (var i = 32; i < 40; i++) bytes[i] ^= change;
        File.WriteAllBytes(file, bytes[..Math.Min(length, bytes.Length)]);

        Assert.Equal((1, SKColors.Blue), ColorOfBox());
        // Baking once is not enough: the damaged book must also have been replaced by one that can
        // be read.
        Assert.Equal((0, SKColors.Blue), ColorOfBox());
    }

    [Theory]
    [InlineData("pieces/bx")]
    [InlineData("box")]
    public void Unknown_name_tells_the_nearest(string name)
    {
        using var art = new ArtLibrary(Art, Cache);

        var problem = Assert.Throws<KeyNotFoundException>(() => art.Sprite(name));

        Assert.Contains("\"pieces/box\"", problem.Message);
    }

    [Theory]
    [InlineData("<svg")]
    [InlineData("""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><g id="a" data-pivot="5"><path d="M0 0H9"/></g></svg>""")]
    public void Broken_file_is_named(string content)
    {
        // The first content breaks off inside a tag. The second is well formed, but its data-pivot
        // has one number where box.svg has two.
        File.WriteAllText(Path.Combine(Art, "pieces", "bad.svg"), content);
        using var art = new ArtLibrary(Art, Cache);

        Assert.Contains("bad.svg", Assert.Throws<ContentException>(() => art.Prepare("pieces")).Message);
    }

    void WriteBox(string color) => File.WriteAllText(Path.Combine(Art, "pieces", "box.svg"), $"""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 100" width="200" height="100">
        <g id="body" data-pivot="100,100"><rect data-ink="4" x="4" y="20" width="192" height="76" fill="{color}"/></g>
        <g id="lid" data-parent="body" data-pivot="0,20"><rect x="0" y="0" width="200" height="20" fill="{color}"/></g>
        </svg>
        """);

    (int Baked, SKColor Color) ColorOfBox(Bakery? bakery = null)
    {
        using var art = new ArtLibrary(Art, Cache, bakery);
        var box = art.Sprite("pieces/box");
        using var pixels = SKBitmap.FromImage(box.Sheet.Picture);
        return (art.BakedBooks, pixels.GetPixel((int)box.Source.MidX, (int)box.Source.MidY));
    }
}
