namespace Lavafall.Game.Tests.Levels;

/// Nothing that a player can do, however silly, may break the game. `bench -- monkey` goes on for hours.
public sealed class MonkeyTests
{
    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void After_anything_the_player_can_go_on(int seed)
    {
        using var game = new TestGame(level: 2, seed: seed);      // fails at its end when an error was logged
        var player = game.Driver;
        for (var round = 0; round < 5; round++)
        {
            new Monkey(player, seed * 100 + round).Play(30);
            player.RunUntil(() => player.Game.Scenes.FindFirst<InputManager>() is { CanTouch: true }
                || player.Game.Scenes.FindAll<Button>().Exists(IsInReach), "a pin or a button can be touched");
        }
    }

    [Theory, InlineData("dialog"), InlineData("gallery"), InlineData("lives"), InlineData("long_list")]
    [InlineData("popups"), InlineData("full_level"), InlineData("round_maze"), InlineData("weapons")]
    public void Other_pages_bear_it_too(string page)
    {
        using var game = new TestGame(scene: $"samples/{page}");
        new Monkey(game.Driver, 1).Play(20);
    }

    static bool IsInReach(Button button) =>
        button.IsInteractable && Pointer.IsInterfaceAt(Canvas.ToScreen(button.Transform.Position2D));
}
