/*
 * Holds the game's sound effects as recipes: each Effect carries a function that builds its
 * samples from a Synth when Make is called, so reading the lists makes no sound. The small
 * helpers, such as Wood, Metal, Thud and Whoosh, build one material or movement. The recipes start
 * from Silence of a fixed length and Mix these in at a time in seconds and with a level. Mix
 * changes the buffer it is called on, which is why loops can ignore its result. Curves receive the
 * progress through a sound, from 0 to 1, not seconds.
 */
using static AudioKit.Synth;

namespace AudioKit;

/// <summary>One sound effect: how loud the game should play it, and the recipe that makes it.</summary>
public sealed record Effect(string Name, double Volume, Func<Synth, double[]> Make, bool Loop = false);

public static partial class Effects
{
    /// <summary>
    /// A new group is heard of only once it is spread in here. The list is built anew at each read.
    /// </summary>
    public static IEnumerable<Effect> All => [.. Interface, .. Rewards, .. Level, .. Characters, .. Magic, .. Surroundings, .. Passages];

    /// <summary>
    /// Twelve semitones double the pitch: 0 gives 523.25 Hz, 7 about 784 and 12 gives 1046.5.
    /// Fractions and negative numbers work too.
    /// </summary>
    private static double Note(double semitonesAboveC5) => 523.25 * Math.Pow(2, semitonesAboveC5 / 12);

    /// <summary>A wooden bar with a soft mallet; the tone of buttons and small rewards.</summary>
    private static double[] Marimba(Synth s, double hertz, double fade = .4) =>
        s.Struck(hertz, (1, 1, fade), (3.93, .25, fade * .35), (9.2, .08, fade * .12));

    /// <summary>
    /// Each triple is a multiple of the pitch, a level and a fade. At 1000 Hz the partials lie at
    /// 1000, 2000, 2760 and 5400; the ones that are no whole multiples make it a bell, and the high
    /// ones die first.
    /// </summary>
    private static double[] Chime(Synth s, double hertz, double fade = .9) =>
        s.Struck(hertz, (1, 1, fade), (2.0, .35, fade * .7), (2.76, .3, fade * .5), (5.4, .16, fade * .3));

    /// <summary>
    /// Partials alone would sound like a soft bar. The 12 ms of noise at four times the pitch are
    /// the knock itself.
    /// </summary>
    private static double[] Wood(Synth s, double hertz, double fade = .12) =>
        s.Struck(hertz, (1, 1, fade), (1.58, .6, fade * .8), (2.41, .45, fade * .6), (3.9, .25, fade * .4))
            .Mix(0, s.Noise(.012).Band(Flat(hertz * 4), .8).Hit(.0005, .012), .9);

    /// <summary>
    /// Close, uneven partials blur the pitch, and the noise is louder than the ring. At 380 Hz it
    /// slides from 1900 down to 760.
    /// </summary>
    private static double[] Stone(Synth s, double hertz, double fade = .09) =>
        s.Struck(hertz, (1, .8, fade), (1.37, .8, fade * .8), (2.13, .6, fade * .7), (3.31, .5, fade * .4))
            .Mix(0, s.Noise(.05).Band(Slide(hertz * 5, hertz * 2), .7).Hit(.0005, .04), 1.3);

    /// <summary>
    /// The noise of the blow follows the pitch up to a ceiling: 820 Hz puts it at 4100, but 2300 Hz
    /// would give 11500 and is held at 9000.
    /// </summary>
    private static double[] Metal(Synth s, double hertz, double fade) =>
        s.Struck(hertz, (1, .8, fade), (1.51, .7, fade * .9), (2.29, .6, fade * .8), (2.87, .5, fade * .6), (4.13, .35, fade * .4), (5.7, .2, fade * .25))
            .Mix(0, s.Noise(.02).Band(Flat(Math.Min(9000, hertz * 5)), .7).Hit(.0005, .018), .8);

    /// <summary>
    /// The pitch drops quickly and then settles, as a drum's does. Thud(170, 80, .15) starts at 170
    /// Hz, is near 117 after a tenth of its length and ends practically at 80. It needs no Synth,
    /// having no noise in it.
    /// </summary>
    private static double[] Thud(double from, double to, double fade) =>
        Tone(fade, u => to + (from - to) * Math.Exp(-9 * u)).Hit(.002, fade);

    /// <summary>
    /// Rise and fall take 45 and 50 percent of the length, so the sound scales with it and is at
    /// full level only briefly in the middle.
    /// </summary>
    private static double[] Whoosh(Synth s, double seconds, Curve hertz, double width = 1.4) =>
        s.Noise(seconds).Band(hertz, width).Swell(seconds * .45, seconds * .5);

    private static double[] Sparkles(Synth s, double seconds, int count, double low, double high)
    {
        var x = Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            // The power above 1 makes the gaps widen. With nine sparkles in half a second the
            // first gap is about .03 s and the last .055. The factor .85 leaves the last one time
            // to ring, and the cast keeps the division from giving 0 throughout.
            double at = seconds * .85 * Math.Pow(i / (double)count, 1.2);
            // The upper limit of the level sinks along the row, towards 40 percent, so the
            // sparkles thin out as well as slow down.
            x.Mix(at, s.Struck(s.Next(low, high), (1, 1, .16), (2.4, .3, .08)), s.Next(.3, 1) * (1 - .6 * i / count));
        }
        return x;
    }

    /// <summary>
    /// Notes are semitones above C5, but play receives hertz. The last note starts at (number of
    /// notes - 1) * step, so seconds must reach past that and its fade: eleven notes at .062 begin
    /// their last at .62.
    /// </summary>
    private static double[] Tune(double seconds, double step, Func<double, double[]> play, params double[] notes)
    {
        var x = Silence(seconds);
        // The run grows a little: four notes have the levels .75, .8125, .875 and .9375.
        for (int i = 0; i < notes.Length; i++) x.Mix(i * step, play(Note(notes[i])), .75 + .25 * i / notes.Length);
        return x;
    }

    private static IEnumerable<Effect> Interface =>
    [
        new("button", .7, s => Silence(.2).Mix(0, Tone(.11, Slide(430, 640), Triangle).Hit(.002, .11)).Mix(0, Wood(s, 900, .05), .35)),
        new("tab", .55, s => Silence(.16).Mix(0, Marimba(s, Note(7), .12)).Mix(.035, Marimba(s, Note(12), .12), .7)),
        new("popup-open", .7, s => Silence(.5).Mix(0, Whoosh(s, .26, Slide(500, 2600)), .55)
            .Mix(.05, Marimba(s, Note(0))).Mix(.11, Marimba(s, Note(7))).Mix(.17, Marimba(s, Note(12)), .9)),
        new("popup-close", .6, s => Silence(.42).Mix(0, Whoosh(s, .24, Slide(2200, 450)), .55)
            .Mix(.02, Marimba(s, Note(7), .3)).Mix(.09, Marimba(s, Note(0), .3))),
        new("pop-up", .65, s => Silence(.24).Mix(0, Tone(.16, Slide(260, 1050), Triangle).Hit(.012, .22))
            .Mix(.12, s.Noise(.02).Band(Flat(2500)).Hit(.001, .02), .5)),
        new("typing", .35, s => Silence(.07).Mix(0, Tone(.045, Slide(880, 760), Triangle).Hit(.002, .05)).Mix(0, s.Noise(.008).Band(Flat(3200)).Hit(.0005, .008), .4)),
        new("swap", .6, s => Silence(.3).Mix(0, Whoosh(s, .2, Path((0, 700), (.5, 2400), (1, 900)))).Mix(.1, Marimba(s, Note(4), .18), .6)),
        new("swap-wrong", .6, s => Silence(.4).Mix(0, Tone(.14, Slide(250, 205), SoftSquare).Low(Flat(1300)).Hit(.005, .2))
            .Mix(.15, Tone(.2, Slide(205, 160), SoftSquare).Low(Flat(1100)).Hit(.005, .25))),
        .. Enumerable.Range(0, 4).Select(i => new Effect($"match-clear-{i + 1}", .7, s => Silence(.75)
            .Mix(0, s.Noise(.05).Band(Slide(1500, 4000)).Hit(.002, .05), .35)
            .Mix(0, Tune(.75, .06, f => Marimba(s, f, .5), [.. new double[] { 0, 4, 7, 12 }.Select(n => n + new[] { 0, 2, 4, 7 }[i])]))
            .Mix(.2, Sparkles(s, .45, 4 + 3 * i, 2500, 6000), .2 + .06 * i))),
        new("card-flip", .6, s => Silence(.26).Mix(0, Whoosh(s, .17, Slide(1300, 4200)), .7).Mix(.14, s.Noise(.06).Band(Slide(2400, 900), .9).Hit(.001, .06))),
        new("card-shuffle", .6, s =>
        {
            var x = Silence(1);
            // A power below 1 draws the cards together, so the shuffle speeds up: the gaps shrink
            // from about .039 s to .02. The last card falls at about .62.
            for (int i = 0; i < 26; i++)
                x.Mix(.02 + .62 * Math.Pow(i / 26.0, .85), s.Noise(.03).Band(Flat(s.Next(1800, 3400)), 1.2).Hit(.001, .028), s.Next(.5, 1));
            // These come after the last card: the pack is swept together at .68 and slapped down
            // at .8.
            return x.Mix(.68, Whoosh(s, .14, Slide(1500, 3000)), .5).Mix(.8, s.Noise(.06).Band(Slide(1600, 700), .9).Hit(.001, .07), 1.6);
        }),
        new("wheel-tick", .5, s => Silence(.06).Mix(0, Wood(s, 1250, .04))),
        new("wheel-spin", .6, s => Wheel(s, 3.2, 26, 2.2)),
        new("super-wheel", .65, s => Wheel(s, 3.6, 32, 2.5)
            .Mix(0, Tone(3.4, Path((0, 200), (.2, 520), (1, 260)), Triangle).Level(u => .16 * (1 - u) * (1 + Math.Sin(u * 150)) / 2))),
        new("reel-roll", .55, s =>
        {
            var x = Silence(1.7);
            double at = 0;
            // The delay grows with the fourth power of the progress, so the roll stays even for
            // long and then brakes: 50 ms at the start, about 53 halfway, close to 100 at the end.
            // The variable i only walks through the four tones.
            for (int i = 0; at < 1.35; i++, at += .05 + .05 * Math.Pow(at / 1.35, 4)) x.Mix(at, Marimba(s, Note(new[] { 0, 4, 7, 9 }[i % 4]), .09), .7).Mix(at, Wood(s, 1500, .03), .4);
            // The reel stops at 1.42, after the loop's limit of 1.35, so no tick falls on top of
            // the stop.
            return x.Mix(1.42, Wood(s, 420, .16), 1.3).Mix(1.42, Thud(170, 80, .15), .9);
        }),
        new("progress-fill", .5, s => Tune(1.15, .062, f => Marimba(s, f, .22), 0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24)
            .Mix(0, Tone(.75, Slide(380, 1500)).Swell(.1, .1), .13).Mix(.68, Chime(s, Note(24), .45), .6)),
        new("level-start", .7, s => Tune(1.5, .055, f => s.Pluck(.9, f / 2, .55), 0, 4, 7, 12, 16, 19, 24)
            .Mix(.38, Tone(.9, Flat(Note(0)), SoftSquare).Low(Slide(2400, 900)).Hit(.02, 1), .16)
            .Mix(.38, Tone(.9, Flat(Note(7)), SoftSquare).Low(Slide(2400, 900)).Hit(.02, 1), .14).Mix(.38, Chime(s, Note(24), .9), .35)),
        new("countdown-tick", .6, s => Silence(.22).Mix(0, Wood(s, 820, .09)).Mix(0, Marimba(s, Note(9), .16), .5)),
        new("time-out", .7, s =>
        {
            var x = Silence(1.5);
            // An odd number of rings starts and ends on the higher tone. The last one starts at
            // .44, before the falling tones at .58.
            for (int i = 0; i < 9; i++) x.Mix(i * .055, Chime(s, i % 2 == 0 ? 1480 : 1245, .2), .6);
            return x.Mix(.58, Tone(.3, Slide(330, 300), SoftSquare).Low(Flat(1500)).Hit(.01, .5), .5)
                .Mix(.86, Tone(.55, Slide(247, 196), SoftSquare).Low(Flat(1200)).Hit(.01, .7), .55);
        }),
    ];

    /// <summary>
    /// A rumble with ticks that slow down over it. A larger slowdown makes the pace drop earlier,
    /// while ticksPerSecond sets only the pace at the start.
    /// </summary>
    private static double[] Wheel(Synth s, double seconds, double ticksPerSecond, double slowdown)
    {
        // The rumble is at full rise after a twelfth of the time and fades with the wheel,
        // reaching zero at the end.
        var x = Silence(seconds).Mix(0, s.Noise(seconds).Band(Slide(900, 260), 1.2).Level(u => Math.Min(1, u * 12) * Math.Pow(1 - u, 1.5)), .28);
        // Stopping .12 s early leaves room for the last tick, and keeps at below seconds, so that
        // the power further down never gets a negative base.
        for (double at = .03; at < seconds - .12;)
        {
            x.Mix(at, Wood(s, 1150 + s.Next(-40, 40), .05), .6 + .4 * at / seconds);
            // The 2.2 keeps the divisor above zero, or the gaps would grow without end. For 3.2 s
            // at 26 ticks the first gap is about .036 s, and no gap can exceed 1 / 2.2, about .45
            // s.
            at += 1 / (ticksPerSecond * Math.Pow(1 - at / seconds, slowdown) + 2.2);
        }
        return x;
    }

    private static IEnumerable<Effect> Rewards =>
    [
        new("coin", .6, s => Silence(.6).Mix(0, Chime(s, 988, .12), .6).Mix(.06, Chime(s, 1319, .5)).Mix(.06, Tone(.3, Flat(1319), Triangle).Hit(.002, .35), .5)),
        new("bonus-coin", .65, s => Tune(.9, .06, f => Chime(s, f, .4), 11, 16, 19, 23, 28).Mix(.24, Sparkles(s, .5, 9, 3000, 7000), .25)),
        new("coin-fly", .45, s => Silence(.55).Mix(0, Whoosh(s, .4, Slide(1400, 5200), 1), .35)
            .Mix(.02, Tune(.5, .045, f => Chime(s, f * 2, .14), 4, 7, 11, 12, 16, 19), .6)),
        new("coins-pour", .6, s =>
        {
            var x = Silence(1.5);
            // The power of .8 moves the coins slightly later, a draw of .5 landing at .66 s and
            // not .575. Pitches go through five fixed tones, each up to 2 percent off, so that
            // equal coins do not sound like copies.
            for (int i = 0; i < 34; i++) x.Mix(1.15 * Math.Pow(s.Next(0, 1), .8), Chime(s, new[] { 1976, 2217, 2637, 2960, 3322 }[i % 5] * s.Next(.98, 1.02), .18), s.Next(.25, 1));
            return x.Mix(0, s.Noise(1.2).Band(Flat(5200), 1.2).Swell(.1, .7), .12);
        }),
        new("chest-open", .7, s =>
        {
            var x = Silence(1.7);
            // Seven ratchet clicks climb from 300 to 456 Hz and grow from .35 to .71. The last is
            // at .204, just before the lid gives way at .27.
            for (int i = 0; i < 7; i++) x.Mix(i * .034, Wood(s, 300 + i * 26, .06), .35 + .06 * i);
            return x.Mix(.27, Thud(190, 70, .16), 1.1).Mix(.27, Wood(s, 240, .12), .8)
                .Mix(.34, Tune(1.3, .065, f => Chime(s, f, .8), 7, 11, 14, 19, 23, 26), .55).Mix(.5, Sparkles(s, 1, 16, 3000, 7500), .14);
        }),
        new("gift-open", .65, s => Silence(1.2).Mix(0, Whoosh(s, .16, Slide(2500, 6000), 1), .7).Mix(.12, Whoosh(s, .13, Slide(5500, 2600), 1), .6)
            .Mix(.26, Tone(.1, Slide(240, 950)).Hit(.004, .12)).Mix(.32, Tune(.8, .05, f => Chime(s, f, .45), 4, 7, 12, 16), .6)),
        new("reward-small", .65, s => Tune(.85, .09, f => Chime(s, f, .6), 7, 12, 16)),
        new("reward-big", .75, s =>
        {
            var x = Silence(2.3);
            (double At, double Length, double[] Notes)[] brass = [(0, .14, [0, 4, 7]), (.16, .14, [0, 4, 7]), (.32, .14, [2, 5, 9]), (.48, .95, [4, 7, 12])];
            // Three short chords lead to a long one. Each note is two tones slightly apart, which
            // beat against each other like several players: at 523.25 Hz they differ by about 2.6
            // Hz.
            foreach (var (at, length, notes) in brass)
                foreach (double n in notes)
                    x.Mix(at, Tone(length, Flat(Note(n) * .998), SoftSquare).Mix(0, Tone(length, Flat(Note(n) * 1.003), SoftSquare))
                        .Low(Path((0, 900), (.15, 3200), (1, 1500))).Swell(.02, length * .5), .16);
            // The thud and the sparkles share the time .48 with the long chord; when its start
            // moves, they have to move too.
            return x.Mix(.48, Thud(150, 65, .3), .6).Mix(.48, Sparkles(s, 1.5, 26, 2500, 7000), .16)
                .Mix(.55, Tune(1.2, .06, f => Chime(s, f, .8), 12, 16, 19, 24, 28), .3).Room(.16, .4);
        }),
        new("star", .7, s => Silence(1).Mix(0, Whoosh(s, .14, Slide(900, 4500)), .4).Mix(.1, Thud(320, 160, .09), .7)
            .Mix(.1, Chime(s, Note(19), .85)).Mix(.1, Chime(s, Note(12), .6), .6).Mix(.16, Sparkles(s, .7, 12, 3500, 8000), .22)),
        new("puzzle-reveal", .65, s => Tune(1.7, .1, f => Chime(s, f, .9), 0, 7, 9, 14, 16, 21).Mix(0, Whoosh(s, 1, Slide(600, 3800)), .25).Room(.18, .5)),
    ];

    /// <summary>
    /// Most blows here are layers at the same moment: a Thud for weight, a material for its ring,
    /// and short noise for the edge. Later layers are what follows, such as debris or a second hit.
    /// </summary>
    private static IEnumerable<Effect> Level =>
    [
        new("pin-pull", .7, s => Silence(.5).Mix(0, s.Noise(.15).Band(Slide(1100, 4200), 2.5).Swell(.1, .03), .9)
            .Mix(.13, Metal(s, 1480, .3), .55).Mix(.13, Tone(.07, Slide(500, 900)).Hit(.002, .08), .8)),
        new("pin-stuck", .6, s => Silence(.3).Mix(0, Metal(s, 640, .09)).Mix(.075, Metal(s, 600, .1), .8).Mix(0, Thud(190, 120, .08)).Mix(.075, Thud(170, 110, .08), .8)),
        new("rock-on-pin", .6, s => Silence(.42).Mix(0, Stone(s, 380, .1)).Mix(.004, Metal(s, 1120, .32), .5)),
        new("tap-wood", .5, s => Silence(.16).Mix(0, Wood(s, 470, .12))),
        new("tap-stone", .5, s => Silence(.16).Mix(0, Stone(s, 560, .1))),
        new("wall-land", .7, s => Silence(.55).Mix(0, Thud(140, 52, .3), 1.3).Mix(0, Stone(s, 210, .18)).Mix(.05, Debris(s, .4, 9, 500, 1400), .3)),
        new("splash", .65, s => Silence(.85).Mix(0, s.Noise(.5).Band(Slide(2600, 600), .8).Hit(.012, .5)).Mix(.05, Bubbles(s, .7, 16, 330, 950), .5)),
        new("lava-to-stone", .65, s => Silence(1.4).Mix(0, s.Noise(1.25).High(Slide(5200, 2300)).Hit(.02, 1.4).Level(u => .75 + .25 * Math.Sin(u * 130)), .6)
            .Mix(0, s.Noise(.8).Low(Slide(300, 130)).Hit(.02, .9), 1.6).Mix(.3, Debris(s, 1, 13, 700, 2200), .45)),
        new("extinguish", .6, s => Silence(.8).Mix(0, s.Noise(.7).High(Slide(3600, 6500)).Hit(.015, .75), .7).Mix(0, Thud(180, 70, .14), .7)),
        new("explosion", .85, s => Silence(1.7).Mix(0, s.Noise(1.5).Low(Slide(3200, 90)).Hit(.002, 1.5), 2.2).Mix(0, Thud(165, 38, .7), 1.7)
            .Mix(0, s.Noise(.05).High(Flat(2500)).Hit(.0005, .05), .8).Mix(.16, Debris(s, 1.2, 15, 350, 1500), .35).Drive(1.1)),
        new("platform-break", .7, s => Silence(1).Mix(0, Wood(s, 210, .2), 1.2).Mix(.02, Thud(150, 60, .2)).Mix(.03, Splinters(s, .8, 14), .8)),
        new("door-open", .65, s => Silence(1.35).Mix(0, Wood(s, 520, .05), .5).Mix(.08, Creak(s, .85, Path((0, 38), (.4, 74), (1, 46))), 1).Mix(1.0, Thud(130, 70, .2), .9).Mix(1.0, Wood(s, 260, .15), .6)),
        new("key-turn", .6, s => Silence(.62).Mix(0, Metal(s, 2300, .05), .5).Mix(.07, Metal(s, 2050, .05), .45).Mix(.15, Metal(s, 2450, .05), .5)
            .Mix(.3, Metal(s, 820, .16)).Mix(.3, Thud(260, 130, .1))),
        new("gate-slide", .65, s =>
        {
            // Fine noise for the scraping and low noise for the weight, faded as one so that they
            // begin and stop together.
            var grind = s.Noise(1).Band(Slide(420, 640), 1).Mix(0, s.Noise(1).Low(Flat(170)), 1.6).Swell(.08, .08);
            double step = 0;
            // The variable step is carried from call to call, so the pulse depends on how many
            // times Level calls this function, not on u. The level swings between .6 and 1, with a
            // dip about every 8700 calls, as pi / .00036 shows; the inner sine makes it slightly
            // uneven.
            grind = grind.Level(u => .6 + .4 * Math.Abs(Math.Sin((step += .00036) * (1 + .02 * Math.Sin(u * 40)))));
            var x = Silence(1.45).Mix(0, grind);
            // Nine rattles from .05 to .85, all within the one second of grinding. The gate meets
            // its stop at 1.
            for (int i = 0; i < 9; i++) x.Mix(.05 + i * .1, Metal(s, 700 + s.Next(-30, 30), .07), .3);
            return x.Mix(1, Thud(130, 55, .28), 1.3).Mix(1, Metal(s, 360, .3), .5);
        }),
        new("gate-punch", .75, s => Silence(.65).Mix(0, Thud(160, 58, .24), 1.3).Mix(0, Metal(s, 285, .5), .8).Mix(0, s.Noise(.05).Band(Flat(900)).Hit(.001, .06), 1.2)),
        new("gate-break", .8, s => Silence(1.5).Mix(0, Thud(150, 45, .4), 1.4).Mix(0, Metal(s, 240, .8), .7).Mix(.02, s.Noise(.4).Band(Slide(2600, 500), .7).Hit(.002, .45))
            .Mix(.09, Metal(s, 610, .4), .4).Mix(.23, Metal(s, 840, .35), .35).Mix(.41, Metal(s, 1130, .3), .25).Mix(.08, Splinters(s, 1.1, 18), .7)),
        new("scissors-cut", .6, s => Silence(.4).Mix(0, s.Noise(.09).Band(Slide(4200, 7000), 2).Swell(.06, .02), .8).Mix(.085, Metal(s, 3100, .09), .5)
            .Mix(.16, s.Noise(.08).Band(Slide(3500, 6500), 2).Swell(.06, .01)).Mix(.235, Metal(s, 2700, .12), .8)),
        new("leaf-chime", .55, s => Silence(1.3).Mix(0, Whoosh(s, .5, Path((0, 3500), (.5, 5500), (1, 4000)), .8), .22)
            .Mix(.05, Tune(1.2, .11, f => Chime(s, f, .8), 19, 16, 21, 28), .6).Room(.12, .3)),
        new("arrow-shot", .65, s => Silence(.45).Mix(0, s.Pluck(.22, 165, .5).Low(Flat(2600)).Hit(.001, .25)).Mix(.015, s.Noise(.28).Band(Slide(3600, 1500), 1.6).Hit(.03, .32), .8)),
        new("arrow-hit", .65, s => Silence(.5).Mix(0, Wood(s, 330, .09), 1.2).Mix(0, Thud(240, 110, .08))
            .Mix(.01, Tone(.4, u => 236 + 20 * Math.Sin(u * 70), Triangle).Hit(.003, .35).Level(u => .6 + .4 * Math.Sin(u * 70)), .8)),
        new("sword-hit", .7, s => Silence(.65).Mix(0, Whoosh(s, .12, Slide(1100, 4200)), .6).Mix(.1, Metal(s, 1730, .5), .8).Mix(.1, Metal(s, 2417, .35), .4)),
        new("shield-block", .7, s => Silence(.6).Mix(0, Metal(s, 430, .42)).Mix(0, Thud(210, 95, .12), 1.1).Mix(0, Wood(s, 300, .08), .8)),
        new("punch", .7, s => Silence(.28).Mix(0, Thud(230, 70, .16), 1.2).Mix(0, s.Noise(.06).Band(Slide(1700, 500), .8).Hit(.001, .07), 1.3)),
        new("bottle-break", .65, s =>
        {
            var x = Silence(.95).Mix(0, s.Noise(.06).High(Flat(2600)).Hit(.0005, .07)).Mix(0, Chime(s, 1900, .1), .7);
            // Squaring the draw crowds the shards near the break: .5 lands at .16 s, and the
            // latest possible is .61.
            for (int i = 0; i < 24; i++) x.Mix(.01 + .6 * Math.Pow(s.Next(0, 1), 2), s.Struck(s.Next(2600, 7600), (1, 1, .13), (1.61, .5, .08)), s.Next(.12, .5));
            return x;
        }),
        new("build-hammer", .65, s => Silence(.75).Mix(0, Wood(s, 360, .1)).Mix(0, Metal(s, 1900, .12), .35).Mix(0, Thud(190, 100, .07))
            .Mix(.3, Wood(s, 385, .12), 1.15).Mix(.3, Metal(s, 2020, .16), .4).Mix(.3, Thud(200, 100, .08), 1.1)),
    ];

    /// <summary>
    /// Stones fall densely at first and then thin out. Over 1.2 s a draw of .5 becomes .36 s, and
    /// none starts after .96, so the last ones can still ring.
    /// </summary>
    private static double[] Debris(Synth s, double seconds, int count, double low, double high)
    {
        var x = Silence(seconds);
        for (int i = 0; i < count; i++) x.Mix(seconds * .8 * Math.Pow(s.Next(0, 1), 1.4), Stone(s, s.Next(low, high), .06), s.Next(.2, .9));
        return x;
    }

    /// <summary>
    /// As with Debris, but the higher power brings the pieces closer to the break: over .8 s a draw
    /// of .5 becomes about .18 s.
    /// </summary>
    private static double[] Splinters(Synth s, double seconds, int count)
    {
        var x = Silence(seconds);
        for (int i = 0; i < count; i++) x.Mix(seconds * .75 * Math.Pow(s.Next(0, 1), 1.7), Wood(s, s.Next(350, 1300), .08), s.Next(.25, .9));
        return x;
    }

    /// <summary>
    /// Each bubble gets its own slot and a random place in it, so they neither pile up nor tick
    /// evenly: 16 in .7 s have slots of about .038 s. The .09 taken off leaves room for the last
    /// tone of .08 s.
    /// </summary>
    private static double[] Bubbles(Synth s, double seconds, int count, double low, double high)
    {
        var x = Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            double f = s.Next(low, high);
            // A bubble's pitch rises by 70 percent as it goes: 400 Hz ends at 680.
            x.Mix((seconds - .09) * (i + s.Next(0, 1)) / count, Tone(.08, Slide(f, f * 1.7)).Hit(.004, .08), s.Next(.25, 1));
        }
        return x;
    }

    /// <summary>Wood that sticks and slips: clicks at the given rate, ringing in a plank.</summary>
    private static double[] Creak(Synth s, double seconds, Curve rate)
    {
        var clicks = Silence(seconds);
        double turn = 0;
        for (int i = 0; i < clicks.Length; i++)
        {
            // Adds up the share of a click that each sample brings. The rate is multiplied by 4,
            // so 38 gives about 152 clicks a second, and the random factor roughens their spacing
            // by up to 15 percent.
            turn += rate(i / (double)clicks.Length) * 4 * s.Next(.85, 1.15) / Rate;
            if (turn < 1) continue;
            // The remainder is kept, so that rounding to whole samples does not slow the clicks
            // over time.
            turn -= 1;
            clicks[i] = s.Next(.6, 1);
        }
        // The plank is three fixed resonances fed by the same clicks. Their gains are far above 1
        // because a click is a single sample and leaves little in any one band.
        return Silence(seconds).Mix(0, clicks.Band(Flat(460), 9), 18).Mix(0, clicks.Band(Flat(830), 10), 14).Mix(0, clicks.Band(Flat(1390), 9), 7).Swell(.12, .1);
    }
}
