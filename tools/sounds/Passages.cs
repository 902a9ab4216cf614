/*
 * Adds another group to the effects, using the same helpers, for portals, curtains, speech and
 * wings. All takes it in through Passages. Only the typing sound is marked as a loop, so its end
 * has to fit its beginning.
 */
using static AudioKit.Synth;

namespace AudioKit;

public static partial class Effects
{
    private static IEnumerable<Effect> Passages =>
    [
        // Forty coins may pass in a second: round, short and without an edge.
        new("portal", .3, s => Silence(.22).Mix(0, Tone(.17, Path((0, 520), (.5, 880), (1, 620))).Swell(.03, .1))
            .Mix(.01, Tone(.15, Path((0, 1040), (.5, 1760), (1, 1240))).Swell(.03, .09), .25)
            .Mix(0, Whoosh(s, .19, Path((0, 900), (.5, 2200), (1, 1100))), .3)),
        new("curtain", .35, s => Silence(.75).Mix(0, Whoosh(s, .6, Path((0, 380), (.55, 1500), (1, 600)), 1.1))
            .Mix(.03, s.Noise(.55).Low(Path((0, 160), (.5, 420), (1, 180))).Swell(.2, .25), .8)
            .Mix(.3, s.Noise(.2).Band(Slide(3200, 1800), 1.4).Swell(.05, .12), .12)),
        // Goes on for as long as somebody speaks.
        new("typing-loop", .4, s =>
        {
            var x = Silence(1.2);
            // Fifteen taps .079 s apart. The last starts at 1.116 and is over before 1.2, so the
            // seam falls in silence, and the first tap of the next round comes after nearly the
            // usual gap.
            for (int i = 0; i < 15; i++)
                x.Mix(.01 + i * .079, Tone(.045, Slide(s.Next(760, 1010), s.Next(640, 800)), Triangle).Hit(.002, .05), s.Next(.5, 1))
                    .Mix(.01 + i * .079, s.Noise(.008).Band(Flat(3200)).Hit(.0005, .008), .25);
            return x;
        }, Loop: true),
        // Four beats of leathery wings, each farther away.
        new("wings", .6, s =>
        {
            var x = Silence(1.75);
            // Five beats, .31 s apart; the last starts at 1.24 and ends within the 1.75.
            for (int i = 0; i < 5; i++)
            {
                // Each beat has 78 percent of the level before it: 1, .78, .61, .47, .37.
                double level = Math.Pow(.78, i);
                x.Mix(i * .31, Whoosh(s, .27, Path((0, 210), (.45, 620), (1, 240)), 1), level)
                    .Mix(i * .31 + .04, s.Noise(.2).Low(Slide(260, 110)).Swell(.05, .12), 1.5 * level)
                    .Mix(i * .31 + .1, Thud(120, 60, .1), .35 * level);
            }
            return x;
        }),
    ];
}
