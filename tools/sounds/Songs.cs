/*
 * Composes the game's tunes in code, from chord lists, note lists and step patterns held in
 * strings. Reading All runs the song methods. A song method creates a Song with its beats per bar
 * and its chords, registers instruments through Part, and hands the returned numbers to Broken,
 * Bass, Block and Melody. Those calls change the Song itself, which is why some are chained and
 * others stand alone. Bars count from 1 and ranges include both ends, so ranges, pattern lengths
 * and note lengths must all be kept in step with the chord list by hand.
 */
namespace AudioKit;

/// <summary>All tunes of the game. Instrument numbers are General MIDI; levels are decibels against the leading voice.</summary>
public static partial class Songs
{
    /// <summary>
    /// These are zero-based program numbers. A chart that counts from 1 lists Celesta as 9 and
    /// Flute as 74, so subtract 1 when adding an instrument from such a chart.
    /// </summary>
    private const int Celesta = 8, Glockenspiel = 9, Vibraphone = 11, MarimbaBars = 12, NylonGuitar = 24, AcousticBass = 32, Cello = 42, Tremolo = 44,
        Pizzicato = 45, Harp = 46, Timpani = 47, Strings = 48, SlowStrings = 49, Choir = 52, Trumpet = 56, Trombone = 57, MutedTrumpet = 59, Horn = 60,
        Brass = 61, Oboe = 68, Bassoon = 70, Clarinet = 71, Flute = 73, Recorder = 74, Ocarina = 79, Accordion = 21;

    /// <summary>
    /// Percussion key numbers for Drum, used without the shift by one that the instruments need.
    /// They overlap the instrument numbers and are plain ints too, so the compiler can't catch a
    /// mix-up: 42 is ClosedHat here but Cello above, and 60 is HighBongo here but Horn above.
    /// </summary>
    private const int Kick = 36, Stick = 37, Snare = 38, LowTom = 41, ClosedHat = 42, MidTom = 45, Crash = 49, Tambourine = 54, HighBongo = 60, LowBongo = 61,
        Shaker = 70, HighBlock = 76, LowBlock = 77, Triangle = 81;

    /// <summary>
    /// Each read calls the song methods again and builds new Song objects, so keep the result if
    /// you need it more than once.
    /// </summary>
    public static IEnumerable<Song> All => [Menu(), LevelA(), LevelB(), Tense(), PowerUp(), Mystery(), Kingdom(), Loading(), LevelC(), LevelD(), Win(), Lose()];

    /// <summary>A friendly waltz: harp and clarinet, then flute and bells.</summary>
    private static Song Menu()
    {
        // The 3 is the beats in a bar. The chord list has 32 bars in four groups of eight, and the
        // melodies below enter at 1, 9, 17 and 25 to match.
        var s = new Song("menu", 132, 3,
            "F | C | Dm | Am | Bb | F | Gm | C | F | C7 | Dm | Am | Bb | C7 | F | F | Dm | Am | Bb | F | Gm | Dm | G | C7 | F | C7 | Dm | Am | Bb | C7 | F | F") { DrumLevel = -14 };
        int harp = s.Part(Harp, -6, 50), strings = s.Part(SlowStrings, -10, 80, 70), clarinet = s.Part(Clarinet, 0, 70), flute = s.Part(Flute, 0, 54),
            bells = s.Part(Glockenspiel, -9, 84, 70), bass = s.Part(AcousticBass, -7), horn = s.Part(Horn, -9, 44, 70);
        // Steps times step length gives the span of a pattern, which then repeats over the range.
        // Here six steps of .5 fill one bar of three beats, while the twelve bass steps cover two
        // bars, so the bass range needs an even number of bars.
        s.Broken(harp, 1, 32, "024542", .5, "F3", 64, 1.8).Bass(bass, 1, 32, "r..f.-r..r.-", .5, "E2", 82);
        s.Block(strings, 1, 32, "x.....", .5, "A3", 46).Block(horn, 17, 24, "x.....", .5, "E3", 50, 2);
        // Bars are split by bar lines, and a length after a colon stays in force until the next
        // one. "C5:1 F5 A5" is three notes of one beat, and "F5:1.5 G5:.5 A5:1" also adds up to 3.
        // Each bar must come to the beats per bar, or later notes drift off the chords.
        const string first = "C5:1 F5 A5 | G5:2 E5:1 | F5:1.5 G5:.5 A5:1 | E5:2 C5:1 | D5:1 F5 Bb5 | A5:2 F5:1 | G5:1.5 A5:.5 Bb5:1 | G5:2 C5:1";
        const string last = "A5:2 C6:1 | Bb5:1.5 A5:.5 G5:1 | F5:1 A5 D6 | C6:2 A5:1 | Bb5:1 F5 D5 | E5:1 G5 Bb5 | A5:1.5 G5:.5 F5:1 | F5:2 r:1";
        s.Melody(clarinet, 1, first, 82);
        s.Melody(clarinet, 9, "F5:1 A5 C6 | Bb5:1 G5 E5 | F5:1.5 G5:.5 A5:1 | C6:2 A5:1 | Bb5:1 D6 Bb5 | G5:1.5 A5:.5 Bb5:1 | A5:1.5 G5:.5 F5:1 | F5:2 r:1", 82);
        s.Melody(flute, 17, "D5:1 F5 A5 | C6:2 A5:1 | Bb5:1 A5:.5 G5 F5:1 | A5:2 C5:1 | D5:1 G5 Bb5 | A5:1.5 G5:.5 F5:1 | D5:1 G5 B5 | C6:2 Bb5:1", 80);
        // Three voices share the closing phrase: the flute as written, the clarinet shifted by -12
        // and the bells by 12, an octave below and above. The clarinet is free for this because
        // its earlier phrases end at bar 16.
        s.Melody(flute, 25, last, 82).Melody(clarinet, 25, last, 66, -12).Melody(bells, 25, last, 56, 12);
        return s.Drum(Triangle, 9, 32, "3-----2-----", .5).Drum(Shaker, 17, 32, "--2-3-", .5);
    }

    /// <summary>A sneaky puzzle tune: marimba and plucked strings, flute on top, a low middle part.</summary>
    private static Song LevelA()
    {
        // Four beats to a bar and 24 bars, laid out as three sections of eight. The flute leads
        // the first two and the bassoon takes over at bar 17.
        var s = new Song("level-a", 116, 4,
            "Dm | Dm | G | Dm | C | C | Dm | Dm | F | C | G | Dm | F | C | Am | Am | Dm | C | Dm | G | Bb | C | Dm | Dm");
        int marimba = s.Part(MarimbaBars, -5, 46), pizzicato = s.Part(Pizzicato, -6, 72), flute = s.Part(Flute, -1, 60), bassoon = s.Part(Bassoon, 0, 74),
            strings = s.Part(SlowStrings, -11, 84, 70), bells = s.Part(Glockenspiel, -9, 90, 70);
        s.Broken(marimba, 1, 24, "02423142", .5, "D4", 66).Bass(pizzicato, 1, 24, "r--rf--f", .5, "D2", 96).Block(strings, 9, 24, "x.......", .5, "A3", 42);
        s.Melody(flute, 1, "r:1 D5:.5 E5 F5:1 A5 | G5:.5 F5 E5 F5 D5:2 | r:1 B4:.5 D5 G5:1 B5 | A5:.5 G5 F5 E5 F5:2 | G5:1.5 E5:.5 C5:1 E5 | G5:.5 A5 G5 E5 C5:2 | D5:.5 F5 A5 D6 C6 B5 A5:1 | A5:1 F5:.5 E5 D5:2", 80);
        s.Melody(flute, 9, "C6:1.5 A5:.5 F5:1 A5 | G5:1.5 E5:.5 C5:1 E5 | B5:1.5 G5:.5 D5:1 G5 | A5:1 F5 D5:2 | C6:.5 A5 C6 A5 F5:1 C6 | E6:1 C6 G5:2 | A5:.5 B5 C6 B5 A5:1 E5 | C5:.5 D5 E5:1 r:2", 82);
        s.Melody(bassoon, 17, "D4:.5 E4 F4:1 A4 F4 | E4:.5 F4 G4:1 C5 G4 | F4:.5 G4 A4:1 D5 A4 | B4:1 D5:.5 B4 G4:2 | D5:1 F5 Bb4 D5 | E5:1 G5 C5 E5 | F5:1 E5:.5 D5 A4:2 | D5:1 r:3", 88);
        // The bells stay silent for the first two or three beats of bars 17 to 23 and answer at
        // the end of the bar. The rests are written out because a melody has only a start bar, so
        // its place in time comes from the lengths before it.
        s.Melody(bells, 17, "r:3 D6:.5 A5 | r:3 E6:.5 C6 | r:3 F6:.5 D6 | r:3 G6:.5 D6 | r:2 F6:1 D6 | r:2 E6:1 G6 | r:2 F6:1 D6 | D6:1 r:3", 62);
        return s.Drum(Kick, 1, 24, "6----4--", .5).Drum(Stick, 1, 24, "----5---", .5).Drum(Shaker, 1, 24, "32423242", .5).Drum(HighBlock, 17, 24, "---3--2-", .5).Drum(LowBlock, 17, 24, "------3-", .5);
    }

    /// <summary>A sunny walk: guitar and ocarina, an accordion in the last part.</summary>
    private static Song LevelB()
    {
        var s = new Song("level-b", 108, 4, "G | Em | C | D | G | Em | Am | D | C | Bm | Am | G | C | Bm | Am | D | Em | C | G | D | Em | C | D | D");
        int guitar = s.Part(NylonGuitar, -5, 44), ocarina = s.Part(Ocarina, -1, 66), bass = s.Part(AcousticBass, -6), accordion = s.Part(Accordion, -3, 82),
            pizzicato = s.Part(Pizzicato, -11, 84), clarinet = s.Part(Clarinet, 0, 56);
        // The plucked chords fall on steps 3 and 7, which are beats 2 and 4 at .5 a step. They
        // stop at bar 16, just before the accordion enters.
        s.Broken(guitar, 1, 24, "02132413", .5, "G3", 72, 1.6).Bass(bass, 1, 24, "r..rf.--", .5, "E2", 86).Block(pizzicato, 1, 16, "--x---x-", .5, "G4", 54);
        s.Melody(ocarina, 1, "B4:.5 D5 G5:1 r:.5 G5 A5 B5 | B5:1 G5 E5:2 | E5:.5 G5 C6:1 r:.5 C6 B5 A5 | A5:1 F#5 D5:2 | B4:.5 D5 G5:1 r:.5 G5 A5 B5 | B5:.5 C6 B5 G5 E5:2 | A5:1 C6:.5 B5 A5:1 E5 | F#5:1 A5 D5 r", 80);
        s.Melody(clarinet, 9, "G5:1.5 E5:.5 C5:1 E5 | F#5:1.5 D5:.5 B4:1 D5 | E5:1 C5:.5 D5 E5:1 A5 | G5:2 D5:1 r | G5:.5 E5 G5 B5 C6:1 G5 | F#5:.5 D5 F#5 A5 B5:1 F#5 | E5:1 A5 C6 B5:.5 A5 | A5:1 F#5:.5 E5 D5:2", 82);
        s.Melody(accordion, 17, "B4:2 E5:1 G5 | E5:3 G5:1 | D5:2 B4:1 D5 | F#5:2 A5 | G5:2 B5:1 G5 | C6:2 G5:1 E5 | A5:1 B5:.5 A5 F#5:1 D5 | F#5:1 E5:.5 D5 A4:2", 76);
        // The two closing r:4 bars are full-bar rests that bring this line to eight bars, the same
        // length as the accordion phrase it plays against.
        s.Melody(ocarina, 17, "r:3 B5:.5 E6 | r:3 C6:.5 E6 | r:3 B5:.5 D6 | r:3 A5:.5 D6 | r:3 B5:.5 E6 | r:3 G5:.5 C6 | r:4 | r:4", 58);
        // The two bongo patterns interlock: high on steps 3, 6 and 7, low on steps 5 and 8. Change
        // them together, or the drums will land on the same step.
        return s.Drum(Kick, 1, 24, "6---5---", .5).Drum(HighBongo, 1, 24, "--3--34-", .5).Drum(LowBongo, 1, 24, "----4--3", .5).Drum(Shaker, 1, 24, "42324232", .5).Drum(Tambourine, 9, 24, "--4---4-", .5);
    }

    /// <summary>Danger: driving low strings, horns, timpani.</summary>
    private static Song Tense()
    {
        var s = new Song("tense", 144, 4, "Cm | Cm | Ab | G | Cm | Cm | Fm | G | Ab | Bb | Cm | Cm | Fm | Cm | Db | G | Cm | Eb | Fm | G | Ab | Fm | G | G7") { DrumLevel = -4 };
        int cellos = s.Part(Cello, -5, 50), strings = s.Part(Strings, -8, 78, 60), horn = s.Part(Horn, 0, 54, 60), trumpet = s.Part(Trumpet, -1, 70, 60),
            timpani = s.Part(Timpani, -7, 60, 60), trombone = s.Part(Trombone, -8, 76, 50), tremolo = s.Part(Tremolo, -9, 44, 60), choir = s.Part(Choir, -10, 64, 80);
        s.Broken(cellos, 1, 24, "00102010", .5, "C3", 82, .7).Bass(trombone, 1, 24, "r-----r-", .5, "C2", 84).Bass(timpani, 1, 24, "r-----ff", .5, "F2", 88);
        s.Block(strings, 1, 24, "x--x--x-", .5, "G3", 66).Block(choir, 9, 24, "x.......", .5, "G4", 50, 2).Block(tremolo, 17, 24, "x.......", .5, "C4", 60);
        s.Melody(horn, 1, "C4:1.5 Eb4:.5 G4:2 | r:2 G4:.5 F4 Eb4 D4 | C4:1.5 Eb4:.5 Ab4:2 | r:1 G4:.5 A4 B4:1 D5 | C5:1.5 G4:.5 Eb4:2 | r:1 G4:.5 Ab4 G4:1 Eb4 | F4:1 Ab4 C5 Ab4 | B4:2 G4:1 r", 96);
        // Kept as a constant because trumpet and horn play the same eight bars, the horn shifted
        // by -12. An edit here changes both voices.
        const string call = "Eb5:1.5 C5:.5 Ab4:1 C5 | D5:1.5 Bb4:.5 F4:1 Bb4 | C5:1 Eb5 G5:2 | G5:.5 F5 Eb5 D5 C5:2 | Ab5:1.5 F5:.5 C5:1 F5 | G5:1.5 Eb5:.5 C5:1 Eb5 | F5:1 Ab5 Db5 F5 | G5:2 B4:1 D5";
        s.Melody(trumpet, 9, call, 90).Melody(horn, 9, call, 78, -12);
        // The horn's third passage. Its phrases start at bars 1, 9 and 17 and are eight bars long,
        // so a longer one would run into the next on the same part.
        s.Melody(horn, 17, "Eb5:2 C5 | G5:2 Eb5 | F5:2 C5 | D5:2 B4 | Eb5:2 C5 | C5:1 Ab4 F4 C5 | D5:1 B4 G4 B4 | D5:1 B4 G4:2", 92);
        // Equal first and last bars place a pattern once. The tom fills use the second half of
        // bars 16 and 24, the ends of sections, and the crashes mark bars 9 and 17, where sections
        // begin.
        return s.Drum(Kick, 1, 24, "7--5--6-", .5).Drum(LowTom, 1, 24, "--4-4--4", .5).Drum(Snare, 9, 24, "----6--3", .5).Drum(ClosedHat, 9, 24, "32323232", .5)
            .Drum(MidTom, 16, 16, "----5678", .5).Drum(MidTom, 24, 24, "----5678", .5).Drum(Crash, 9, 9, "5-------", .5).Drum(Crash, 17, 17, "5-------", .5);
    }

    /// <summary>The hero grows strong: a bright march.</summary>
    private static Song PowerUp()
    {
        var s = new Song("power-up-theme", 138, 4, "Bb | Eb | F | Bb | Gm | Eb | F | F | Bb | Ab | Eb | Bb | Gb | Ab | Bb | F") { DrumLevel = -5 };
        int trumpet = s.Part(Trumpet, 0, 58, 60), brass = s.Part(Brass, -9, 76, 60), strings = s.Part(Strings, -7, 48, 60), horn = s.Part(Horn, -4, 50, 60),
            trombone = s.Part(Trombone, -7, 74, 50), timpani = s.Part(Timpani, -8, 64, 60), bells = s.Part(Glockenspiel, -9, 84, 60);
        // The strings move in steps of .25, so sixteen of them make a bar of four beats, while the
        // eight bass steps of .5 cover the same time.
        s.Broken(strings, 1, 16, "0120120121012012", .25, "F4", 66, .8).Bass(trombone, 1, 16, "r-r-f-r-", .5, "Bb1", 92).Bass(timpani, 1, 16, "r-----ff", .5, "F2", 84);
        s.Block(brass, 1, 16, "x---x-x-", .5, "D4", 66);
        // Sixteen bars joined from two strings. The first ends with a bar line so that bar 8
        // closes before bar 9 starts. A rest sets the running length too: in "r:.5 F4 A4 C5" the
        // three notes also last .5, which gives two beats in all.
        const string tune = "F4:.5 F4 Bb4:1.5 C5:.5 D5:1 | Eb5:1.5 C5:.5 Bb4:2 | C5:.5 C5 F5:1.5 D5:.5 C5:1 | D5:3 r:1 | D5:.5 D5 G5:1.5 A5:.5 Bb5:1 | Eb5:1 G5 Bb5:2 | A5:1.5 G5:.5 F5:1 C5 | F5:2 r:.5 F4 A4 C5 | "
            + "D5:2 F5:1 Bb5 | C6:1.5 Bb5:.5 Ab5:2 | G5:1 Bb5 Eb5 G5 | F5:2 D5:1 F5 | Gb5:1.5 Db5:.5 Bb4:1 Db5 | Ab5:1.5 Eb5:.5 C5:1 Eb5 | Bb5:1 F5 D5 F5 | F5:1 C5:.5 C5 A4:1 r";
        s.Melody(trumpet, 1, tune, 94).Melody(horn, 1, tune, 80, -12);
        s.Melody(bells, 9, "r:2 F6:.5 D6 Bb5:1 | r:2 Eb6:.5 C6 Ab5:1 | r:2 G6:.5 Eb6 Bb5:1 | r:2 F6:.5 D6 Bb5:1 | r:2 Gb6:.5 Db6 Bb5:1 | r:2 Ab6:.5 Eb6 C6:1 | r:2 F6:.5 D6 Bb5:1 | r:4", 68);
        // The snare counts in steps of .25 and the others in .5, so step 5 of the snare is beat 2,
        // the same moment as step 3 of the hat. The hat's four steps fill only half a bar and play
        // twice in each.
        return s.Drum(Kick, 1, 16, "7---6---", .5).Drum(Snare, 1, 16, "----6-----2-6-33", .25).Drum(ClosedHat, 1, 16, "3232", .5).Drum(Crash, 1, 1, "6-------", .5).Drum(Crash, 9, 9, "6-------", .5);
    }

    /// <summary>Something is wrong in the castle: celesta, bassoon, held strings.</summary>
    private static Song Mystery()
    {
        var s = new Song("mystery", 86, 4, "Am | Am | F | E | Am | Dm | Bdim | E | F | Fm | C | E | Am | Bb | E7 | E") { DrumLevel = -16 };
        int celesta = s.Part(Celesta, -6, 76, 80), bassoon = s.Part(Bassoon, 0, 56, 60), strings = s.Part(SlowStrings, -10, 64, 80), harp = s.Part(Harp, -7, 44, 70),
            oboe = s.Part(Oboe, -1, 72, 70), cello = s.Part(Cello, -8, 50, 60), tremolo = s.Part(Tremolo, -14, 90, 80);
        s.Broken(celesta, 1, 16, "0213-2-1", .5, "A4", 62, 1.5).Block(strings, 1, 16, "x.......", .5, "E3", 52).Bass(cello, 1, 16, "r.....f.", .5, "E2", 76);
        // The harp pattern is eight steps of .25, or two beats, so it runs twice a bar. The
        // tremolo needs two calls because it plays in separate stretches, bars 7 to 8 and 13 to
        // 16.
        s.Broken(harp, 9, 16, "01234---", .25, "E3", 58, 4).Block(tremolo, 7, 8, "x.......", .5, "E5", 50, 2).Block(tremolo, 13, 16, "x.......", .5, "E5", 50, 2);
        s.Melody(bassoon, 1, "A3:1.5 B3:.5 C4:2 | E4:2.5 D#4:.5 E4:1 | F4:1.5 D4:.5 C4:2 | B3:2 G#3 | A3:1.5 B3:.5 C4:1 E4 | F4:2 D4:1 A3 | D4:1 F4 B3:2 | E4:3 r:1", 92);
        s.Melody(oboe, 9, "A5:2 F5:1 C5 | Ab5:2 F5:1 C5 | G5:2 E5:1 C5 | B4:1 E5 G#5:2 | A5:1.5 E5:.5 C5:2 | D5:1.5 F5:.5 Bb4:2 | B4:1 D5 G#4:2 | E4:2 r", 80);
        return s.Drum(Triangle, 1, 16, "3-----------------------------2-", .5);
    }

    /// <summary>The kingdom from above: guitar, oboe and recorder over wide strings.</summary>
    private static Song Kingdom()
    {
        var s = new Song("kingdom", 98, 4, "D | A | Bm | G | D | Em | A | A | G | D | Em | Bm | C | G | A | D");
        int guitar = s.Part(NylonGuitar, -6, 46), oboe = s.Part(Oboe, 0, 70), recorder = s.Part(Recorder, -1, 58), strings = s.Part(SlowStrings, -9, 64, 80),
            bass = s.Part(AcousticBass, -8), harp = s.Part(Harp, -9, 84, 70), horn = s.Part(Horn, -11, 40, 70);
        s.Broken(guitar, 1, 16, "02132314", .5, "D3", 70, 2).Block(strings, 1, 16, "x.......", .5, "A3", 50).Bass(bass, 1, 16, "r...f.r.", .5, "E2", 78);
        // Ten empty steps of .25 hold the harp back for 2.5 beats, and its six notes then run up
        // to the bar line.
        s.Broken(harp, 9, 16, "----------012345", .25, "D4", 52, 3).Block(horn, 9, 16, "x.......", .5, "D4", 46, 2);
        s.Melody(oboe, 1, "F#5:1 A5 D5 E5:.5 F#5 | E5:2 C#5:1 A4 | D5:1 F#5 B5 F#5:.5 D5 | G5:2 B4:1 D5 | F#5:1 A5 D6 A5 | B5:1.5 A5:.5 G5:1 E5 | C#5:1 E5 A5 F#5:.5 E5 | E5:3 r:1", 78);
        s.Melody(recorder, 9, "B5:1.5 A5:.5 G5:1 D5 | A5:1.5 G5:.5 F#5:1 D5 | G5:1 F#5:.5 E5 B4:1 E5 | F#5:2 D5:1 B4 | E5:1 G5 C5 E5 | D5:1 G5 B5 G5 | A5:1 E5 C#5 E5 | D5:3 r:1", 82);
        // From bar 9 the oboe gives up the lead and plays slower notes under the recorder. Both
        // end on three beats and a rest, so they stop together.
        s.Melody(oboe, 9, "D5:2 B4 | F#4:2 A4 | B4:2 G4 | B4:2 F#4 | G4:2 E4 | B4:2 D5 | C#5:2 A4 | A4:3 r:1", 58);
        return s.Drum(Tambourine, 1, 16, "--2---3-", .5).Drum(Kick, 9, 16, "4---3---", .5).Drum(Shaker, 9, 16, "2-322-32", .5);
    }

    /// <summary>A short music box while things load.</summary>
    private static Song Loading()
    {
        var s = new Song("loading", 120, 4, "C | Am | F | G | C | Am | Dm | G");
        // The variable names differ from the sounds: bells plays Vibraphone and piccolo plays
        // Celesta.
        int bells = s.Part(Vibraphone, 0, 70), pizzicato = s.Part(Pizzicato, -6, 48), marimba = s.Part(MarimbaBars, -9, 84), piccolo = s.Part(Celesta, -6, 56);
        const string tune = "E5:.5 r G5 r C6:1 G5 | A5:.5 r E5 r C5:1 E5 | F5:.5 r A5 r C6:1 A5 | G5:.5 r D5 r B4:1 D5 | E5:.5 G5 C6 G5 E6:1 C6 | A5:.5 C6 E5 C5 A4:1 C5 | D5:.5 F5 A5 F5 D5:1 F5 | G5:.5 D5 B4 D5 G5:1 r";
        // The second voice joins at bar 5 with the rest of the same tune. The search finds bar 5
        // because bar 1 reads "E5:.5 r" and doesn't match. If an edit to the tune removes that
        // text, IndexOf returns -1 and the slice throws; if it appears earlier, the voice starts
        // with the wrong bars.
        s.Melody(bells, 1, tune, 78).Melody(piccolo, 5, tune[(tune.IndexOf("E5:.5 G5", StringComparison.Ordinal))..], 60, 12);
        s.Bass(pizzicato, 1, 8, "r--rf---", .5, "C2", 92).Block(marimba, 1, 8, "--x---x-", .5, "E4", 54);
        return s.Drum(HighBlock, 1, 8, "--3---3-", .5).Drum(Shaker, 1, 8, "3232", .5).Drum(Kick, 1, 8, "4---3---", .5);
    }

    /// <summary>
    /// A three-bar fanfare that is told not to loop. Bar 2 holds two chords, F and G, and the parts
    /// move with them: the trumpet goes from A5 and C6 to B5 and D6 at beat 3.
    /// </summary>
    private static Song Win()
    {
        var s = new Song("win", 138, 4, "C | F G | C", loop: false) { DrumLevel = -5 };
        int trumpet = s.Part(Trumpet, 0, 58, 60), horn = s.Part(Horn, -3, 74, 60), strings = s.Part(Strings, -7, 50, 60), trombone = s.Part(Trombone, -7, 70), timpani = s.Part(Timpani, -7, 64),
            bells = s.Part(Glockenspiel, -8, 84, 60), harp = s.Part(Harp, -8, 40, 70);
        s.Melody(trumpet, 1, "G4:.5 C5 E5 G5 E5 G5 C6:1 | A5:.5 A5 C6:1 B5:.5 B5 D6:1 | C6:3 r:1", 100).Melody(horn, 1, "E4:.5 G4 C5 E5 C5 E5 G5:1 | F5:.5 F5 A5:1 G5:.5 G5 B5:1 | G5:3 r:1", 88);
        // With a step of 1, four characters make a bar. The bass line of twelve covers all three
        // bars, and its "r.r." in bar 2 strikes again at beat 3 for the G chord.
        s.Block(strings, 2, 2, "x.x.", 1, "G3", 72).Block(strings, 3, 3, "x..-", 1, "G3", 76, 5).Bass(trombone, 1, 3, "r.f.r.r.r..-", 1, "C2", 92).Bass(timpani, 2, 3, "r-r-r---", 1, "F2", 100);
        // The harp's eight notes take two beats and the other eight steps stay empty. The bells
        // add up to a full bar: three notes of .25, then 2.25, then a rest of 1.
        s.Broken(harp, 3, 3, "01234567--------", .25, "C4", 76, 4).Melody(bells, 3, "C6:.25 E6 G6 C7:2.25 r:1", 76);
        return s.Drum(Snare, 1, 2, "5-3-5-335-3-5555", .25).Drum(Crash, 3, 3, "7---", 1).Drum(Kick, 3, 3, "8---", 1);
    }

    /// <summary>
    /// A three-bar ending that does not loop, with two chords in bar 2. The strings follow them:
    /// one chord in bar 1, two in bar 2, and a last one that stops before the final beat.
    /// </summary>
    private static Song Lose()
    {
        var s = new Song("lose", 104, 4, "Am | Dm E | Am", loop: false);
        int trumpet = s.Part(MutedTrumpet, 0, 58, 60), bassoon = s.Part(Bassoon, -3, 72), pizzicato = s.Part(Pizzicato, -6, 60), strings = s.Part(SlowStrings, -9, 64, 70), timpani = s.Part(Timpani, -8, 64);
        s.Melody(trumpet, 1, "E5:.75 D5:.25 C5:.75 B4:.25 A4:2 | F4:1 A4 G#4 B4 | A4:2 r", 90).Melody(bassoon, 1, "C4:1 A3 E4:2 | D4:1 F4 E4 D4 | C4:2 r", 84);
        s.Bass(pizzicato, 1, 2, "r-f-r-r-", 1, "E2", 96).Block(strings, 1, 3, "x...x.x.x..-", 1, "A3", 50);
        // Bar 3 gets its own pizzicato call because the two-bar pattern above would strike again
        // at beat 3, while the ending needs a single note, joined by the timpani.
        return s.Bass(pizzicato, 3, 3, "r---", 1, "E2", 100).Bass(timpani, 3, 3, "r---", 1, "F2", 84);
    }
}
