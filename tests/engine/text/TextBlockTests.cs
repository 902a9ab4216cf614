/*
 * Checks how TextBlock orders, breaks, sizes, colours and draws text, and how ThaiSyllables and
 * RecentCache behave. Layout tests make a block through Block and read it back with Seen, which
 * follows Letters in the order they are seen and marks changes of line. Drawing tests put the
 * block on a Canvas and look at its pixels. The blocks use the fonts of their test object, so they
 * are disposed before it.
 */
using Lavafall.Engine.Lettering;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Lettering;

public sealed class TextBlockTests : IDisposable
{
    readonly Fonts fonts = new(Path.Combine(Checkout.Content, "fonts"));

    public void Dispose() => fonts.Dispose();

    TextBlock Block(string text, float width = float.PositiveInfinity, float height = float.PositiveInfinity) =>
        new(fonts) { Text = text, Width = width, Height = height };

    /// The letters of each line as they are seen, from left to right.
    static string Seen(string text, TextBlock block)
    {
        var seen = "";
        var line = 0;
        foreach (var letter in block.Letters)
        {
            // One bar per change of line, however many lines are skipped: in "one\n\ntwo" the
            // number goes from 0 to 2 and gives a single bar.
            if (letter.Line != line) seen += "|";
            line = letter.Line;
            seen += text[letter.Index];
        }
        return seen;
    }

    [Theory]
    [InlineData("שלב 12", "12 בלש")]
    [InlineData("אב 1,250 (VIP)!", "!)VIP( 1,250 בא")] // the font turns the brackets round
    [InlineData("King אב 30% גד!", "King דג 30% בא!")]
    [InlineData("12,450", "12,450")]
    public void Right_to_left_text_keeps_numbers_and_names(string text, string seen)
    {
        using var block = Block(text);
        Assert.Equal(seen, Seen(text, block));
    }

    [Theory]
    [InlineData("one two three", "one two |three")] // spaces at the end of a line take no room
    [InlineData("one\n\ntwo", "one||two")]
    [InlineData("abcdefghijklm", "abcdefgh|ijklm")]
    [InlineData("Un secret ? Oui !", "Un |secret ? |Oui !")]
    [InlineData("国王，国王。国王", "国王，|国王。|国王")] // no line begins with a comma
    public void Breaks_lines_where_the_script_allows(string text, string expected)
    {
        var wanted = expected.Split('|');
        using var block = Block(text, width: 24 * 4);
        block.Face = FontFace.Plain;
        // The widest wanted line decides the width, so that the case doesn't depend on the font's figures.
        var widest = 0f;
        foreach (var line in wanted)
        {
            using var measured = Block(line);
            measured.Face = FontFace.Plain;
            widest = Math.Max(widest, measured.PreferredSize().X);
        }
        block.Width = widest + 0.5f;
        Assert.Equal(wanted.Length, block.LineCount);
        // LineCount above includes empty lines, while Seen shows none, so a double bar shrinks to
        // one. Spaces are taken out on both sides because the cases write the one before a break,
        // which the letters needn't hold.
        Assert.Equal(expected.Replace(" ", "").Replace("||", "|"), Seen(text, block).Replace(" ", ""));
    }

    /// In the width of its first line.
    [Theory]
    [InlineData("The storm has caught|up.", "The storm has|caught up.")]
    [InlineData("Still needed!\nKeep it out of|harm.", "Still needed!|Keep it out|of harm.")]
    public void No_last_word_stands_alone(string greedy, string expected)
    {
        using var block = Block(greedy.Replace('|', ' '));
        using var widest = Block(greedy.Split('|')[0]);
        // Wide enough for the first greedy line, so simply filling lines would leave the last word
        // alone. In the first case "The storm has caught" fits, yet "caught" must move down to
        // join "up."
        block.Width = widest.PreferredSize().X + 1;
        Assert.Equal(expected, Seen(block.Text, block));
    }

    [Fact]
    public void Thai_breaks_between_syllables_only()
    {
        const string text = "ดึงหมุดที่ถูกต้องก่อนแล้วปล่อยลาวาอยู่";
        var found = "";
        for (var i = 0; i < text.Length; i++)
            found += (i > 0 && ThaiSyllables.BeginsAt(text, i) ? "|" : "") + text[i];
        Assert.Equal("ดึง|หมุด|ที่|ถูก|ต้อง|ก่อน|แล้ว|ปล่อย|ลา|วา|อยู่", found);
    }

    [Fact]
    public void Auto_size_shrinks_until_no_word_is_torn()
    {
        using var block = Block("UNBELIEVABLE victory", 100, 60);
        block.Size = 40;
        block.AutoSize = true;
        // At 40 the text doesn't fit the box of 100 x 60, so it must come out smaller. Two lines
        // mean that each word stays whole, and a width of at least 90 that the size shrank no
        // further than needed.
        Assert.InRange(block.ShownSize, block.MinSize, 39);
        Assert.Equal(2, block.LineCount);
        Assert.InRange(block.Bounds.Width, 90, 100.1f);
        Assert.InRange(block.Bounds.Top, 0, 30);
        // A short text fits at full size, so the shrunken size must not stick.
        block.Text = "OK";
        Assert.Equal(40, block.ShownSize);
    }

    [Fact]
    public void Marks_colour_letters_without_moving_them()
    {
        using var plain = Block("Save the king", 200, 40);
        using var marked = Block("Save <color=#F00>the</color> <color=red>king", 200, 40);
        Assert.NotEqual(plain.Bounds, marked.Bounds); // #F00 is no colour, so that mark is text
        marked.Text = "Save <color=#FF0000>the</color> <color=#00000000>king";
        Assert.True(plain.Letters.SequenceEqual(marked.Letters));
        // Red can only come from "the", as the second mark gives "king" an alpha of zero.
        Assert.Equal((true, false), (HasRed(marked), HasRed(plain)));
    }

    [Fact]
    public void Letters_of_alpha_zero_leave_no_trace()
    {
        using var block = Block("<color=#00000000>12 kings", 200, 40);
        using var canvas = new Canvas(block);
        Assert.All(canvas.Pixels, pixel => Assert.Equal(0, pixel.Alpha));
    }

    /// Otherwise the ink would show through its letters.
    [Fact]
    public void A_faded_text_is_nowhere_more_than_half_there()
    {
        using var block = Block("12 kings", 200, 40);
        using var canvas = new Canvas(block, alpha: 0.5f);
        var most = 0;
        foreach (var pixel in canvas.Pixels) most = Math.Max(most, pixel.Alpha);
        // Half of 255 is 127.5. Ink and letter laid over each other at half alpha each would give
        // 0.5 + 0.5 x 0.5 = 0.75, about 191.
        Assert.InRange(most, 127, 129);
    }

    [Fact]
    public void A_curve_lifts_the_middle_and_leaves_the_ends()
    {
        using var block = Block("OOOOOOOOO", 300, 100);
        // Canvas draws in its constructor, so this picture has to be made before Bend changes the
        // block.
        var straight = new Canvas(block);
        block.Bend(x => x is > 0.4f and < 0.6f ? 30 : 0);
        var bent = new Canvas(block);
        // Column 150 is the middle, where the curve gives 30; ink that moves up has a smaller y.
        // Eight pixels into the first letter the curve gives 0.
        Assert.Equal(straight.TopOfInk(150) - 30, bent.TopOfInk(150), 1.5);
        Assert.Equal(straight.TopOfInk((int)block.Letters[0].Left + 8),
            bent.TopOfInk((int)block.Letters[0].Left + 8), 1.5);
        straight.Dispose();
        bent.Dispose();
    }

    [Fact]
    public void Counters_change_without_garbage()
    {
        using var block = Block("0", 200, 40);
        using var canvas = new Canvas(block);
        var digits = new char[12];
        // Redraws the block with 200 numbers and returns the bytes this thread allocated
        // meanwhile. The digits go in as a span of a reused buffer, so the test makes no strings
        // of its own.
        long Count(int from)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = from; i < from + 200; i++)
            {
                i.TryFormat(digits, out var length);
                block.Set(digits.AsSpan(0, length));
                block.Draw(canvas.Surface.Canvas, 0, 0);
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Count(1000); // every digit has been drawn once
        // At most 200 bytes for 200 redraws: one small object per redraw would already go over.
        Assert.InRange(Count(2000), 0, 200);
    }

    [Fact]
    public void Old_texts_leave_the_cache()
    {
        var cache = new RecentCache<string, object>(10, StringComparer.Ordinal);
        cache.Add("kept", 0);
        for (var i = 0; i < 100; i++)
        {
            cache.Add($"text {i}", i);
            // Looking it up each turn keeps the oldest entry among the recent ones, while "text
            // 1", which nobody asks for, has to go.
            Assert.True(cache.TryGet("kept".AsSpan(), out _));
        }
        Assert.False(cache.TryGet("text 1", out _));
        Assert.InRange(cache.Count, 10, 21);
    }

    static bool HasRed(TextBlock block)
    {
        using var canvas = new Canvas(block);
        return Array.Exists(canvas.Pixels, pixel => pixel is { Red: > 240, Green: < 10, Blue: < 10, Alpha: 255 });
    }

    /// A text drawn into a transparent picture of 300 x 100.
    sealed class Canvas : IDisposable
    {
        readonly SKBitmap bitmap = new(300, 100);

        public Canvas(TextBlock block, float alpha = 1)
        {
            // The surface draws straight into the bitmap's memory, so the bitmap must live longer;
            // Dispose therefore releases the surface first.
            Surface = SKSurface.Create(bitmap.Info, bitmap.GetPixels());
            block.Draw(Surface.Canvas, 0, 0, alpha);
            Surface.Canvas.Flush();
        }

        public SKSurface Surface { get; }
        public SKColor[] Pixels => bitmap.Pixels;

        /// <summary>
        /// Rows count from the top. Pixels of about half alpha or less are passed over, and a
        /// column without ink gives the height, 100.
        /// </summary>
        public int TopOfInk(int x)
        {
            for (var y = 0; y < bitmap.Height; y++)
                if (bitmap.GetPixel(x, y).Alpha > 128)
                    return y;
            return bitmap.Height;
        }

        public void Dispose()
        {
            Surface.Dispose();
            bitmap.Dispose();
        }
    }
}
