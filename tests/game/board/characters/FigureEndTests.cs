namespace Lavafall.Game.Tests.Characters;

/// Scripts of single levels go on when the king has died there. He doesn't.
public sealed class FigureEndTests
{
    const string OverTheRocks = """
        { "use": "level", "children": {
          "walls": { "use": "castle_walls", "Walls": { "lines": [[[-4, -4], [-4, 2], [4, 2], [4, -4], [-4, -4]]] } },
          "pin": { "use": "pin", "at": [0, 1] },
          "king": { "use": "king", "at": [-2.5, -3.75], "CharacterJumpOverObstacle": { "characterRigidbody2D": ".", "kingCharacterState": "." } } } }
        """;

    [Theory]
    [InlineData(1, ECharacterDieReason.Kill, OverTheRocks)]     // somebody pushes him on
    [InlineData(85, ECharacterDieReason.Fire)]                  // he walks a road, and looks back now and then
    public void No_script_moves_or_dresses_the_dead(int level, ECharacterDieReason death, string? board = null)
    {
        using var game = new TestGame(level, board: board);
        game.Driver.Run(3);
        var king = game.Driver.Find<KingCharacter>();
        game.Driver.Game.AsGame(() =>
        {
            king.GetComponent<CharacterJumpOverObstacle>()?.StartCheckingObstacle();
            king.Lose(death);
        });
        game.Driver.Run(1.5f);                             // he has fallen
        var (side, place, shown, road) = (king.IsRight(), king.Transform.Position.X, Shown(), Road());
        for (var second = 0; second < 8; second++)
        {
            game.Driver.Run(1);
            Assert.Equal((side, shown, road), (king.IsRight(), Shown(), Road()));
            Assert.Equal(place, king.Transform.Position.X, 0.1f);
        }

        /// Nor does it go on under him.
        float Road() => game.Driver.Game.Scenes.FindAll<InfinityParallaxManager>() is [var road, ..]
            ? road.SceneObject.GetComponentInChildren<SpriteRenderer>()!.Transform.Position.X : 0;

        string Shown() => king.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationName;
    }
}
