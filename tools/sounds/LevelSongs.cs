/*
 * Writes out two level songs as scores, one per method. A Song is given its tempo, beats in a bar
 * and one chord per bar; accompanying parts take their notes from those chords, while melodies are
 * spelled out. Numbers after a part are bars counted from 1, so instruments enter by section.
 * Parts have to be created before lines are written for them.
 */
namespace AudioKit;

public static partial class Songs
{
    /// <summary>A cheerful prowl: clarinet over plucked strings, a muted trumpet in the middle, bassoon and bells at the end.</summary>
    private static Song LevelC()
    {
        // There are 24 chords for 24 bars, 48 seconds at this tempo. Lines that end at bar 24 rely
        // on that count, and the closing C7 leads back to the first F.
        var s = new Song("level-c", 120, 4, "F | F | Bb | C | F | Dm | Gm | C | Bb | F | Gm | Dm | Bb | F | C | C | Dm | Bb | F | C | Dm | Gm | C | C7");
        int pizzicato = s.Part(Pizzicato, -6, 48), bass = s.Part(AcousticBass, -6), vibraphone = s.Part(Vibraphone, -10, 84, 70), clarinet = s.Part(Clarinet, 0, 58),
            trumpet = s.Part(MutedTrumpet, -2, 74, 60), bassoon = s.Part(Bassoon, -1, 52), bells = s.Part(Glockenspiel, -9, 90, 70), strings = s.Part(SlowStrings, -12, 64, 80);
        // A pattern has to fill whole bars: eight signs of half a beat are the four beats here.
        s.Broken(pizzicato, 1, 24, "0-213-12", .5, "C4", 74).Bass(bass, 1, 24, "r-rff-r-", .5, "E2", 88).Block(vibraphone, 1, 24, "--x---x-", .5, "A4", 48);
        s.Block(strings, 9, 24, "x.......", .5, "A3", 42);
        // A length holds until the next one is given: C5:.5 F5 A5 C6 A5:1 F5 is four halves and
        // two whole beats, so 4. Every bar between the strokes must add up like this, or the rest
        // of the tune slips against the chords.
        s.Melody(clarinet, 1, "C5:.5 F5 A5 C6 A5:1 F5 | G5:.5 A5 G5 F5 C5:2 | D5:.5 F5 Bb5 D6 Bb5:1 F5 | E5:.5 F5 G5 E5 C5:2 | C5:.5 F5 A5 C6 A5:1 F5 | A5:.5 Bb5 A5 F5 D5:2 | Bb5:1 G5:.5 A5 Bb5:1 D6 | C6:1.5 D6:.5 C6:1 G5", 82);
        s.Melody(trumpet, 9, "F5:1.5 G5:.5 F5:1 D5 | C5:1.5 D5:.5 C5:1 A4 | Bb4:.5 D5 G5 Bb5 A5 Bb5 G5:1 | F5:1 E5:.5 F5 A5:2 | Bb5:1.5 A5:.5 Bb5:1 F5 | A5:1.5 G5:.5 A5:1 C5 | E5:.5 F5 G5 A5 G5:1 E5 | C5:1 D5:.5 E5 G5:2", 82);
        s.Melody(bassoon, 17, "D4:.5 F4 A4:1 D5 A4 | D5:.5 Bb4 F4:1 Bb4 D5 | C5:.5 A4 F4:1 A4 C5 | G4:1 E4:.5 F4 G4:2 | A4:.5 D5 F5:1 E5:.5 F5 D5:1 | Bb4:.5 D5 G5:1 F5:.5 G5 D5:1 | E5:1.5 F5:.5 E5:1 C5 | G4:1 Bb4 C5 E5", 88);
        // Here r is a rest; the bells answer only in the last beat and fall silent for the final
        // two bars.
        s.Melody(bells, 17, "r:3 A5:.5 D6 | r:3 F6:.5 D6 | r:3 C6:.5 F6 | r:3 G5:.5 C6 | r:3 D6:.5 A5 | r:3 G5:.5 Bb5 | r:4 | r:4", 60);
        return s.Drum(Kick, 1, 24, "5---4---", .5).Drum(Stick, 1, 24, "--4---4-", .5).Drum(Shaker, 1, 24, "32423242", .5).Drum(LowBlock, 9, 24, "---2--3-", .5).Drum(Tambourine, 17, 24, "--3---3-", .5);
    }

    /// <summary>A dance of goblins in three: recorder, then oboe over an accordion, then the flute above them.</summary>
    private static Song LevelD()
    {
        // Three beats in a bar and 32 bars, 40 seconds in all.
        var s = new Song("level-d", 144, 3, "Em | Em | C | D | Em | Em | Am | B | Em | Em | C | D | G | D | Em | Em | G | D | C | G | Am | Em | B | B | C | D | G | Em | Am | B | Em | B7");
        int guitar = s.Part(NylonGuitar, -5, 46), bass = s.Part(AcousticBass, -6), accordion = s.Part(Accordion, -11, 82), recorder = s.Part(Recorder, 0, 60),
            oboe = s.Part(Oboe, -1, 70), flute = s.Part(Flute, -1, 56), marimba = s.Part(MarimbaBars, -8, 86), bells = s.Part(Glockenspiel, -12, 90, 70);
        // The bass pattern has six steps of a whole beat, so it spans two bars.
        s.Broken(guitar, 1, 32, "021324", .5, "E3", 72, 1.4).Bass(bass, 1, 32, "r--f--", 1, "E2", 90).Block(accordion, 1, 32, "-x-x", .75, "G4", 46).Broken(marimba, 17, 32, "0-2-3-", .5, "E4", 58);
        // Both recorder phrases open with these four bars and differ only in their endings, so a
        // change here alters bars 1 to 4 and 9 to 12.
        const string first = "E5:1 G5 B5 | B5:.5 A5 G5:1 E5 | C5:1 E5 G5 | F#5:.5 G5 A5:1 F#5";
        s.Melody(recorder, 1, first + " | G5:1 B5 E6 | E6:.5 F#6 E6:1 B5 | C6:1 A5 E5 | D#5:1 F#5 B4", 82);
        s.Melody(recorder, 9, first + " | G5:1 B5 D6 | A5:1 F#5 D5 | E5:1.5 F#5:.5 G5:1 | E5:2 r:1", 84);
        s.Melody(oboe, 17, "D5:2 B4:1 | A4:2 D5:1 | E5:2 C5:1 | B4:2 D5:1 | C5:1 E5 A5 | G5:2 E5:1 | F#5:2 D#5:1 | B4:1 D#5 F#5", 82);
        const string last = "G5:1 E5 C5 | A5:1 F#5 D5 | B5:1 G5 D5 | B5:1 E6 B5 | C6:1 A5 C6 | B5:1 F#5 D#5 | E5:2 B4:1 | D#5:1 F#5 A5";
        s.Melody(flute, 25, last, 84).Melody(bells, 25, last, 50, 12);
        return s.Drum(Kick, 1, 32, "5-----", .5).Drum(Tambourine, 1, 32, "--3-3-", .5).Drum(LowBongo, 9, 32, "3--2-3", .5).Drum(Shaker, 17, 32, "324232", .5);
    }
}
