using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// What would make the game stumble at its first use, done behind a loading picture.
public static class Preparation
{
    /// One of everything that can be drawn, so small that nobody sees it. A few children are shown in each frame.
    const string OneOfEverything = "one_of_everything";
    const int SamplesInFrame = 3;

    [PerGame] static Task? completion;

    /// How much is there, from 0 to 1, of the pictures that somebody waits for. On a fresh installation they must be made.
    public static float Progress => Runtime.Current.Art.Progress;

    /// Unpacks pictures that are needed all the time, such as "ui" and "pieces", and hands them to the graphics device.
    public static async Task Load(params string[] pictures)
    {
        var game = Runtime.Current;
        if (game.Picture.Display != null) await game.Picture.Prepare(await Task.Run(() => game.Art.Prepare(pictures)));
    }

    /// The effects of the graphics device. The board must be in sight, or nothing of it is drawn.
    public static async Task ShowEverything()
    {
        if (Runtime.Current.Picture.Display == null) return;
        var samples = Content.Make(OneOfEverything).Transform;
        for (var i = 0; i < samples.ChildCount; i++)
        {
            samples.ChildList[i].SceneObject.SetActive(true);
            if (i % SamplesInFrame == 0) await Frames.Next();
        }
        await Frames.Next();
        samples.SceneObject.Destroy();
    }

    /// Once the player has something to see: the sounds, and what else has changed in the art kit. Nobody waits for them, and
    /// earlier they would only keep the processor from the first scene. Pictures in the folders `first` come before others.
    public static Task Complete(params string[] first) => completion ??= CompleteNow(first);

    static async Task CompleteNow(string[] first)
    {
        await Frames.Seconds(1);
        var game = Runtime.Current;
        var sounds = game.Mixer.HasDevice ? game.Sounds.DecodeEffects() : Task.CompletedTask;
        if (game.Picture.Display != null) await Task.Run(() => game.Art.BakeRest(first));
        await sounds;
        FreeMemory.Collect().Forget();
    }

    /// The pictures that a screen shows now that it has been filled.
    public static Task OfShown(SceneObject screen) => Load(PictureNeeds.OfShown(screen));

    /// Pictures that the player will soon see.
    public static Task Of(params IEnumerable<Sprite> pictures) => Load(PictureNeeds.Of(pictures));

    /// The pictures of everything that a template can show. At once: they follow while the game goes on.
    internal static Task Of(SceneObject template, bool atOnce)
    {
        if (Runtime.Current.Picture.Display == null) return Task.CompletedTask;
        var pictures = Load(PictureNeeds.Of(template));
        if (!atOnce) return pictures;
        pictures.Forget();
        return Task.CompletedTask;
    }

    /// Finds out how large everything is that a template shows. Whoever puts it on the stage before has to wait for that:
    /// on a fresh installation the pictures must be baked first.
    public static Task Measure(SceneObject template) =>
        Runtime.Current.Picture.Display == null ? Task.CompletedTask : Measure(PictureNeeds.Of(template));

    static async Task Measure(PictureNeeds needs)
    {
        var art = Runtime.Current.Art;
        var closed = art.ClosedBooks([.. needs.Shown, .. needs.Worn]);
        if (closed.Count > 0) await Task.Run(() => art.Open(closed));
    }

    static async Task Load(PictureNeeds needs)
    {
        var picture = Runtime.Current.Picture;
        if (picture.Display == null) return;
        await Measure(needs);
        var sheets = new HashSet<Sheet>();
        foreach (var shown in needs.Shown)
        {
            if (!shown.Source.IsEmpty) sheets.Add(shown.Sheet);
            foreach (var part in shown.Parts) sheets.Add(part.Sheet);
        }
        await picture.Prepare(sheets);
    }
}
