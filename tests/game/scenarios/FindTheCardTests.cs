namespace Lavafall.Game.Tests.Scenarios;

/// The joker's table of level 158, with a single hand.
public sealed class FindTheCardTests
{
    const float SecondsToDeal = 4.2f, SecondsToShuffle = 9, Longest = 9;

    /// Who keeps his eye on the picture knows what he gets, wherever the joker was dealt and however the cards went.
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void The_joker_always_loses_and_any_other_card_always_wins(int placeOfJoker)
    {
        using var game = new TestGame(level: 41, board: """{ "use": "card_table" }""");
        var driver = game.Driver;
        driver.Game.AsGame(() =>
        {
            var template = Content.Asset<ScriptableEventGetLevelCached>("last_loaded_level").Raise()!;
            template.SceneObject.GetComponentInChildren<CardController>(includeInactive: true)!.jokerCardOrder = placeOfJoker;
        });
        for (var round = 0; round < 20; round++)
        {
            driver.Game.AsGame(driver.Find<GameplayController>().Replay);
            driver.Run(SecondsToDeal);
            var cards = driver.Game.Scenes.FindAll<SpriteRenderer>().FindAll(one => one.GetComponent<CardJokerItem>() != null);
            var joker = cards.Find(card => card.Sprite!.Name.EndsWith("card-joker", StringComparison.Ordinal))!;
            var picked = round % 2 == 0 ? joker : cards.Find(card => card != joker)!;
            driver.Tap(driver.Find("shuffle"));
            driver.Run(SecondsToShuffle);
            driver.Tap(picked.SceneObject);
            var level = driver.Find<LevelComponent>();
            driver.RunUntil(() => level.State != ELevelState.LEVEL_PLAY, "the card has decided", Longest);
            Assert.Equal((round, picked == joker ? ELevelState.LEVEL_LOSE : ELevelState.LEVEL_WIN), (round, level.State));
        }
    }

    /// The game has a tune of its own. Whoever leaves it, hears the music of the levels again, and nothing else.
    [Theory, InlineData(1.2f), InlineData(3), InlineData(8)]
    public void The_music_comes_back_when_somebody_leaves_in_the_middle(float seconds)
    {
        using var game = new TestGame(level: 41, board: """{ "use": "card_table" }""");
        var driver = game.Driver;
        driver.Run(seconds);
        driver.Game.AsGame(driver.Find<GameplayController>().OnButtonSkipByAdClicked);
        driver.Run(4);
        var playing = driver.Game.Scenes.FindAll<AudioSource>().FindAll(source => source.IsPlaying && source.Loop);
        Assert.Equal(Content.Asset<Audio>("music_level_a").volume, Assert.Single(playing).Volume, 0.001f);
    }
}
