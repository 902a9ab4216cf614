namespace Lavafall.Engine.Tests.Drawing;

public sealed class PreparationTests : IDisposable
{
    readonly TestRuntime game = new(Checkout.Content, PictureMode.OffscreenGl);

    public void Dispose()
    {
        game.Dispose();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_template_comes_with_its_pictures_unpacked()
    {
        var tank = Engine.Content.LoadTemplate("samples/tank");
        for (var frames = 0; !tank.IsDone; frames++)
        {
            Assert.InRange(frames, 0, 10_000);
            game.Frames(1);
        }
        Assert.True(tank.Result!.GetComponent<SpriteRenderer>()!.Sprite!.Sheet.IsUnpacked);
    }

    [Fact]
    public void One_of_everything_is_shown_and_goes_again()
    {
        Task? start = null;
        game.Runtime.AsGame(() => start = Preparation.Start());
        var most = 0;
        for (var frames = 0; !start!.IsCompleted; frames++)
        {
            Assert.InRange(frames, 0, 10_000);
            game.Frames(1);
            most = Math.Max(most, game.Runtime.Scenes.FindAll<Renderer>().Count);
        }
        Assert.InRange(most, 10, 100);
        game.Frames(1);
        Assert.Empty(game.Runtime.Scenes.FindAll<Renderer>());
        Assert.Null(start.Exception);
    }
}
