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
        var tank = Engine.Content.LoadTemplate("pieces/samples/tank");
        Elsewhere.Wait(() => tank.IsDone, () => game.Frames(1), "the template is loaded");
        Assert.True(tank.Result!.GetComponent<SpriteRenderer>()!.Sprite!.Sheet.IsUnpacked);
    }

    [Fact]
    public void One_of_everything_is_shown_and_goes_again()
    {
        Task? start = null;
        game.Runtime.AsGame(() => start = Preparation.Start());
        var most = 0;
        Elsewhere.Wait(() => start!.IsCompleted, () =>
        {
            game.Frames(1);
            most = Math.Max(most, game.Runtime.Scenes.FindAll<Renderer>().Count);
        }, "everything is prepared");
        Assert.InRange(most, 10, 100);
        game.Frames(1);
        Assert.Empty(game.Runtime.Scenes.FindAll<Renderer>());
        Assert.Null(start!.Exception);
    }
}
