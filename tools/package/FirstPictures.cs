using Lavafall.Engine;
using Orvane;

namespace Lavafall.Package;

/// Painting the pictures of the very first start takes a slow machine many seconds. So a package has them finished: the
/// largest, which take longest. All pictures of the game would be 40 MB.
static class FirstPictures
{
    const long Room = 10_000_000;

    /// Into the content of a package; the icon of the program, which is one of them, into a folder of its own.
    internal static void Deliver(string content, string icons)
    {
        var data = Directory.CreateTempSubdirectory("lavafall-").FullName;
        using (var game = GameStart.Start(new() { ContentFolder = content, DataFolder = data, Picture = PictureMode.Memory }))
        {
            game.AsGame(() => Data.Save("user_agree_privacy", true));
            new GameDriver(game).RunUntil(() => GameStart.Ready.IsCompleted, "the first scene is there", atMost: 3600);
            game.Art.Deliver();
            AppIcon.Write(game.Art.Sprite("ui/app-icon").ToPng(), icons);
        }
        Directory.Delete(data, recursive: true);

        var pictures = new DirectoryInfo(Path.Combine(content, "art", "delivered")).GetFiles();
        Array.Sort(pictures, (a, b) => b.Length.CompareTo(a.Length));
        var taken = 0L;
        foreach (var picture in pictures)
            if ((taken += picture.Length) > Room) picture.Delete();
    }
}
