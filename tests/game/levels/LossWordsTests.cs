namespace Lavafall.Game.Tests.Levels;

public sealed class LossWordsTests
{
    /// The ogre stands behind two pins, the archer at the other side behind one.
    static string Board(string lines) => $$"""
        { "use": "level", "LossLines": { "lines": [{{lines}}] }, "children": {
          "walls": { "use": "walls", "Walls": { "lines": [[[-6, -6], [-6, 6], [6, 6], [6, -6], [-6, -6]]] } },
          "king": { "use": "king", "at": [0, -5.75] }, "ogre": { "use": "ogre", "at": [4, -5.75], "scale": [-1, 1] },
          "archer": { "use": "archer", "at": [-4.5, -5.75] },
          "bar": { "use": "pin", "at": [2, -4], "turn": 90 }, "door": { "use": "pin", "at": [-2, -4], "turn": 90 },
          "other": { "use": "pin", "at": [0, 3], "PinLength": { "length": 12 } },
          "frozen": { "use": "ice_pin", "at": [0, 4.5] },
          "nextBoard": { "active": false, "children": { "gate": { "use": "pin", "at": [0, 5] } } } } }
        """;

    const string Ogre = "An ogre walks up", Archer = "An archer shoots", Line = "That was a mine.";
    const string Say = """ "say": "@text_lose_mine" """;

    /// The board's line counts if the thing has decided it after these moves, and before those; else he speaks for himself.
    [Theory]
    [InlineData("bar", """ "by": "ogre" """, Line)]
    [InlineData("bar", """ "by": "archer" """, Ogre)]
    [InlineData("door", """ "by": "archer" """, Line)]
    [InlineData("door", """ "by": "ogre" """, Archer)]
    [InlineData("bar", """ "by": "ogre", "after": ["bar"], "before": ["other"] """, Line)]
    [InlineData("other bar", """ "by": "ogre", "before": ["other"] """, Ogre)]
    [InlineData("other bar", """ "by": "ogre", "after": ["other", "bar"] """, Line)]
    [InlineData("other bar", """ "by": "ogre", "after": ["bar", "other"] """, Ogre)]
    [InlineData("bar", """ "by": "ogre", "after": ["nextBoard/gate"] """, Ogre)]
    [InlineData("bar", """ "by": "ogre", "after": ["frozen"] """, Ogre)]
    public void A_line_of_the_board_holds_only_for_its_own_mistake(string pulls, string mistake, string told)
    {
        using var game = new TestGame(12, board: Board($$"""{ {{mistake}}, {{Say}} }"""));
        game.Driver.Run(2);
        foreach (var pin in pulls.Split(' ')) game.Tap(pin, thenWait: 1.2f);
        game.Driver.RunUntil(() => Content.Asset<Round>("round").IsLost, "the king has met somebody");
        game.Driver.Run(6);
        Assert.StartsWith(told, game.Driver.Find<LossText>().GetComponent<Text>()!.Value, StringComparison.Ordinal);
    }

    /// A pin has no name of its own, but the words may give it one. What is on its way out isn't there any more.
    [Fact]
    public void A_photo_shows_what_the_words_call_by_another_name()
    {
        var board = Board("").Replace("\"other\": {", "\"other\": { \"LossWords\": { \"alsoCalled\": [\"mine\"] },", StringComparison.Ordinal);
        using var game = new TestGame(12, board: board);
        game.Driver.Run(2);
        Assert.Equal(2, CountTold());
        game.Tap("other", thenWait: 0.1f);
        Assert.Equal(1, CountTold());

        int CountTold()
        {
            var told = 0;
            game.Driver.Game.AsGame(() => told = PhotoSubjects.Of(default, Content.Asset<LocaleText>("text_lose_mine"), null).Told.Count);
            return told;
        }
    }
}
