/*
 * Renders two PNG pictures for checking text by eye: a table of scripts and a page of styled
 * titles, bent lines and wrapped paragraphs. Draw opens the fonts once and passes a page painter
 * to Save, which owns the surface, runs the painter and only then encodes the result. The painters
 * place their strings through Write and their backgrounds through Panel, except for the bent
 * lines, which need a TextBlock of their own.
 */
using Lavafall.Engine;
using Lavafall.Engine.Lettering;
using SkiaSharp;

namespace Lavafall.Bench;

/// Pictures to look at: dotnet run --project bench -- text/samples writes them into shots/.
public static class TextSamples
{
    /// <summary>
    /// One row of the scripts picture for each entry. The 13 rows end at 10 + 12 * 70 + 60 = 910 in
    /// a picture 930 high, so a fourteenth needs a taller picture in Draw.
    /// </summary>
    static readonly (string Language, string Title, string Line)[] languages =
    [
        ("English", "LEVEL 12", "Pull the pins and save the king!"),
        ("Vietnamese", "CẤP ĐỘ 12", "Kéo chốt để cứu đức vua! Ữ ẫ ợ"),
        ("Polish, Turkish", "Łąęźż 12", "Şğİı: Kralı kurtar!"),
        ("Russian", "УРОВЕНЬ 12", "Вытащи булавку и спаси короля!"),
        ("Ukrainian", "РІВЕНЬ 12", "Врятуй короля! Їжак, ґанок"),
        ("Greek", "ΕΠΙΠΕΔΟ 12", "Σώσε τον βασιλιά! άώ"),
        ("Hebrew", "שלב 12", "הצל את המלך (VIP) ב-1,250!"),
        ("Arabic", "المستوى 12", "أنقذ الملك (VIP) مقابل 1,250 قطعة!"),
        ("Hindi", "स्तर 12", "राजा को बचाओ! क्षत्रिय शक्ति"),
        ("Thai", "ด่าน 12", "ดึงหมุดเพื่อช่วยพระราชา น้ำ ที่นี่"),
        ("Japanese", "レベル 12", "ピンを抜いて王様を助けよう！"),
        ("Korean", "레벨 12", "핀을 뽑아 왕을 구하세요!"),
        ("Chinese", "关卡 12", "拔出别针，拯救国王！"),
    ];

    [Benchmark("text/samples")]
    public static void Draw()
    {
        using var fonts = new Fonts(Path.Combine(Benchmarks.Content, "fonts"));
        Save("text-scripts", 1080, 930, canvas => Scripts(canvas, fonts));
        Save("text-titles", 1080, 1600, canvas => Titles(canvas, fonts));
    }

    static void Scripts(SKCanvas canvas, Fonts fonts)
    {
        // The columns span 10 to 180, 190 to 490 and 500 to 1060. The title alone uses the default
        // Title face; its neighbours ask for Plain.
        for (var i = 0; i < languages.Length; i++)
        {
            var (language, title, line) = languages[i];
            var y = 10 + i * 70;
            Write(canvas, fonts, language, 10, y, 170, 60, 18, TextStyle.Flat(Color.White), FontFace.Plain);
            Write(canvas, fonts, title, 190, y, 300, 60, 36, TextStyle.Golden);
            Write(canvas, fonts, line, 500, y, 560, 60, 26, TextStyle.Cream, FontFace.Plain);
        }
    }

    static void Titles(SKCanvas canvas, Fonts fonts)
    {
        // As in the reference pictures, at twice their size.
        canvas.Save();
        // From here to Restore, positions are in a space of 540 by 800 units, half the picture's
        // 1080 by 1600 pixels.
        canvas.Scale(2);
        // A panel and its text get the same rectangle, so move or resize them together.
        Panel(canvas, 20, 10, 170, 60, 0xFFF0405A);
        Write(canvas, fonts, "LEVEL 12", 20, 10, 170, 60, 31, TextStyle.Golden);
        Panel(canvas, 210, 10, 200, 60, 0xFF6CC83C);
        Write(canvas, fonts, "HINT", 210, 10, 200, 60, 32, TextStyle.Cream);
        Panel(canvas, 20, 85, 120, 36, 0xFF4A2C68);
        Write(canvas, fonts, "12,450", 20, 85, 120, 36, 24, TextStyle.Cream);
        // A copy of Cream with two colours replaced; the shared style keeps its own.
        Write(canvas, fonts, "FULL", 150, 85, 60, 36, 19,
            TextStyle.Cream with { Top = new(0.78f, 1, 0.48f), Bottom = new(0.49f, 0.88f, 0.29f) });
        // The white tag is not closed, so it has the rest of the text, the 5, to itself.
        Write(canvas, fonts, "Next <color=#52FF00>chest</color> <icon=coin> <color=white>5", 210, 85, 200, 36, 20,
            TextStyle.Cream);
        // The second colour has zero alpha and is not closed: the words after it belong to the
        // text but cannot be seen, like a dialogue half typed out.
        Write(canvas, fonts, "Hello, my <color=#F75369>king</color>! I bring <color=#00000000>news from the border.",
            20, 135, 240, 70, 20, TextStyle.Cream, FontFace.Plain);
        Panel(canvas, 280, 135, 240, 70, 0xFF4A2C68);
        // Asks for size 40 in a box of 240 by 70, and relies on Write turning AutoSize on.
        Write(canvas, fonts, "This long caption shrinks until it fits into its box", 280, 135, 240, 70, 40,
            TextStyle.Cream);

        // Built here and not through Write, because Bend has to come between making the block and
        // drawing it. AutoSize is not set for it either.
        using var curved = new TextBlock(fonts)
            { Text = "MISSION OF THE WEEK", Size = 36, Width = 500, Height = 110, Style = TextStyle.Golden };
        // Over x from 0 to 1 this goes 0, 40, 0: a single arch.
        curved.Bend(x => 40 * MathF.Sin(x * MathF.PI));
        curved.Draw(canvas, 20, 225);
        using var waving = new TextBlock(fonts) { Text = "राजा المستوى", Size = 36, Width = 500, Height = 80 };
        // Tau gives a full wave: over x from 0 to 1 it goes 0, 10, 0, -10, 0.
        waving.Bend(x => 10 * MathF.Sin(x * MathF.Tau));
        waving.Draw(canvas, 20, 310);

        // The Chinese, Japanese and Thai texts contain no spaces, so they show how lines break
        // without them. The Arabic one mixes brackets and digits into right-to-left text.
        string[] longTexts =
        [
            "The ogre guards the old treasure of the kingdom. Pull the right pin first!",
            "怪物守护着王国的古老宝藏。请先拔出正确的别针，然后再让熔岩流下来！",
            "王様は「宝物」を探しています。まずは正しいピンを抜いて、溶岩を流そう！",
            "ยักษ์เฝ้าสมบัติเก่าแก่ของอาณาจักรดึงหมุดที่ถูกต้องก่อนแล้วปล่อยลาวา",
            "الغول يحرس كنز المملكة القديم. اسحب الدبوس الصحيح أولاً (قبل 9:30)!",
            "राक्षस राज्य के पुराने खजाने की रखवाली करता है। पहले सही पिन खींचो!",
        ];
        for (var i = 0; i < longTexts.Length; i++)
        {
            // Two columns, three rows: text 5 lands at (280, 660) and its panel ends at 780, just
            // inside the 800 units. A seventh text would run off the picture.
            var x = 20 + i % 2 * 260;
            var y = 400 + i / 2 * 130;
            Panel(canvas, x, y, 240, 120, 0xFF4A2C68);
            // The text box is 20 narrower than the panel, which leaves a margin of 10 on both
            // sides.
            Write(canvas, fonts, longTexts[i], x + 10, y, 220, 120, 19, TextStyle.Cream, FontFace.Plain);
        }
        canvas.Restore();
    }

    /// <summary>
    /// Makes a block for one drawing and disposes it. AutoSize is on for whatever comes through
    /// here, so the size passed in need not be the one seen.
    /// </summary>
    static void Write(SKCanvas canvas, Fonts fonts, string text, float x, float y, float width, float height,
        float size, TextStyle style, FontFace face = FontFace.Title)
    {
        using var block = new TextBlock(fonts)
        {
            Text = text, Face = face, Size = size, AutoSize = true, Width = width, Height = height, Style = style,
        };
        block.Draw(canvas, x, y);
    }

    static void Panel(SKCanvas canvas, float x, float y, float width, float height, uint color)
    {
        // The colour's highest byte is its alpha, so a value must start with FF to be opaque.
        using var paint = new SKPaint { Color = new SKColor(color), IsAntialias = true };
        canvas.DrawRoundRect(x, y, width, height, 10, 10, paint);
    }

    static void Save(string name, int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(new SKColor(0xFF3A2C5E));
        draw(surface.Canvas);
        // Has to follow the painter, since the snapshot holds what is on the surface at this
        // moment.
        using var picture = surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        // Does nothing when the folder exists. A picture of the same name is overwritten.
        Directory.CreateDirectory(Path.Combine(Benchmarks.Repository, "shots"));
        File.WriteAllBytes(Path.Combine(Benchmarks.Repository, "shots", name + ".png"), data.ToArray());
    }
}
