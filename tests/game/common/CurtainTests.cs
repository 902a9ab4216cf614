/*
 * Closes and opens the curtain at awkward moments and checks that it covers the stage while shut
 * and doesn't hold up the player. The curtain is looked up among inactive objects too, since it
 * may be switched off when the game starts. Calls to it go through Do, which runs them as the
 * game.
 */
namespace Lavafall.Game.Tests.Common;

/// The curtain over each change of what is on the stage.
public sealed class CurtainTests : IDisposable
{
    readonly TestGame game = new(level: 30);
    readonly Curtain curtain;

    public CurtainTests() => curtain = game.Driver.Game.Scenes.FindAll<Curtain>(includeInactive: true)[0];

    public void Dispose() => game.Dispose();

    /// Also while its hems swing to rest, and when somebody changes his mind half-way.
    [Theory, InlineData(0), InlineData(0.05f), InlineData(0.4f)]
    public void Nothing_shines_through_until_it_opens(float second)
    {
        game.Driver.Run(2);
        Do(curtain.Close);
        game.Driver.Run(second);
        Do(curtain.Open);
        // Opening and closing in one go must leave it closing, and shut within 0.2 seconds.
        Do(curtain.Close);
        game.Driver.RunUntil(() => curtain.IsShut, "it is shut", atMost: 0.2f);
        for (var frame = 0; frame < 60; frame++)
        {
            game.Driver.RunFrame();
            foreach (var half in curtain.SceneObject.GetComponentsInChildren<Cloth>()) Assert.True(Math.Min(half.Rail, half.Hem) >= 1);
        }
        Do(curtain.Open);
        game.Driver.RunUntil(() => curtain.IsAway, "it is away", atMost: 1);
    }

    [Fact]
    public void Who_tries_again_can_pull_a_pin_before_he_sees_it()
    {
        game.Driver.Run(2);
        game.Driver.Tap(game.Driver.Find("replay"));
        // Only one frame passes between the retry and the tap on the pin, so input must not wait
        // for the curtain.
        game.Driver.RunFrame();
        var pin = game.Driver.Find<Pin>();
        game.Driver.Tap(pin.SceneObject);
        Assert.True(pin.IsMove && !curtain.IsShut);
    }

    void Do(Action action) => game.Driver.Game.AsGame(action);
}
