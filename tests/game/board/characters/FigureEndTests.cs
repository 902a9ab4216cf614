namespace Lavafall.Game.Tests.Characters;

/// Scripts of single levels go on when the king has died there. He doesn't.
public sealed class FigureEndTests
{
    [Theory]
    [InlineData(32, ECharacterDieReason.Kill)]        // somebody pushes him on over the rocks
    [InlineData(85, ECharacterDieReason.Fire)]        // he walks a road, and looks back now and then
    public void No_script_moves_or_dresses_the_dead(int level, ECharacterDieReason death)
    {
        using var game = new TestGame(level);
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
