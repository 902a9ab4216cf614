/*
 * Checks on an offscreen GL device when sheets are put onto it, when they leave it and what
 * ShowEverything leaves behind. The tests start work that goes on over several frames, so
 * Elsewhere.Wait runs the game frame by frame until that work is done. Dispose closes the game
 * first and then fails the test if the game noted an error.
 */
using Lavafall.Engine.Drawing;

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
    public void A_template_comes_with_its_pictures_on_the_device()
    {
        var tank = Engine.Content.LoadTemplate("pieces/samples/tank");
        Elsewhere.Wait(() => tank.IsDone, () => game.Frames(1), "the template is loaded");
        Assert.True(tank.Result!.GetComponent<SpriteRenderer>()!.Sprite!.Sheet.IsOnDevice);
    }

    [Fact]
    public void Pictures_that_nobody_draws_make_room_and_come_back()
    {
        // The tank stays in the scene and is drawn, so its sheet must outlast the clearing that
        // takes the backdrops, which nobody draws.
        var tank = Engine.Content.Make("pieces/samples/tank").GetComponent<SpriteRenderer>()!.Sprite!.Sheet;
        // A set, because parts may share a sheet, whose bytes would otherwise be counted twice.
        var places = new HashSet<Sheet>();
        foreach (var place in (string[])["cave", "theatre", "desert-ruins", "graveyard", "forest-night"])
            foreach (var part in game.Runtime.Art.Sprite("backdrops/" + place).Parts) places.Add(part.Sheet);
        Task? ready = null;
        game.Runtime.AsGame(() => ready = game.Runtime.Picture.Prepare(places));
        Elsewhere.Wait(() => ready!.IsCompleted, () => game.Frames(1), "the pictures are on the device");
        var before = Bytes();

        game.Runtime.Picture.Review();
        game.Frames(100);
        Assert.True(tank.IsOnDevice);
        Assert.InRange(Bytes(), 0, before / 2);

        var cave = new SceneObject("cave").AddComponent<SpriteRenderer>();
        cave.Sprite = game.Runtime.Art.Sprite("backdrops/cave");
        game.Frames(1);
        Assert.True(cave.Sprite.Parts[0].Sheet.Bytes > 0);

        long Bytes()
        {
            long bytes = 0;
            foreach (var sheet in places) bytes += sheet.Bytes;
            return bytes;
        }
    }

    [Fact]
    public void One_of_everything_is_shown_and_goes_again()
    {
        Task? start = null;
        game.Runtime.AsGame(() => start = Preparation.ShowEverything());
        var most = 0;
        Elsewhere.Wait(() => start!.IsCompleted, () =>
        {
            game.Frames(1);
            most = Math.Max(most, game.Runtime.Scenes.FindAll<Renderer>().Count);
        }, "everything is prepared");
        Assert.InRange(most, 10, 100);
        game.Frames(1);
        Assert.Empty(game.Runtime.Scenes.FindAll<Renderer>());
        // A failed task counts as completed too, so the wait alone would not show a failure.
        Assert.Null(start!.Exception);
    }
}
