using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// What would make the game stumble at its first use, done behind a loading picture.
public static class Preparation
{
    /// One of everything that can be drawn, so small that nobody sees it. A few children are shown in each frame.
    const string OneOfEverything = "engine/one_of_everything";
    const int SamplesInFrame = 3;

    /// Once, when the program starts: the effects of the graphics device, the sounds, and the pictures that are needed
    /// all the time, such as "ui" and "pieces". What else has changed in the art kit is baked while the game goes on.
    public static async Task Start(params string[] pictures)
    {
        var game = Runtime.Current;
        if (game.Picture.Display == null) return;
        await Task.Run(() => game.Art.Prepare(pictures));
        await game.Picture.Prepare([.. game.Art.Sheets]);
        // Only now: they would keep all processor cores from the pictures. Nobody has to wait for them.
        if (game.Mixer.HasDevice) game.Sounds.DecodeEffects().Forget();

        var samples = Content.Make(OneOfEverything).Transform;
        for (var i = 0; i < samples.ChildCount; i++)
        {
            samples.ChildList[i].SceneObject.SetActive(true);
            if (i % SamplesInFrame == 0) await Frames.Next();
        }
        await Frames.Next();
        samples.SceneObject.Destroy();
        Task.Run(game.Art.BakeRest).Forget();
    }

    /// The pictures of everything that a template can show.
    internal static Task Of(SceneObject template)
    {
        var game = Runtime.Current;
        return game.Picture.Display == null ? Task.CompletedTask : game.Picture.Prepare(PictureNeeds.Of(template));
    }
}
