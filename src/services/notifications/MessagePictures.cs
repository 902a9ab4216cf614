namespace Orvane.Services;

/// Pictures of the game as files, which other programs can show. Each is written once for an installation.
static class MessagePictures
{
    /// The whole path of the file; empty when there can't be one. A message without a picture is still a message.
    internal static async Task<string> FileFor(string name)
    {
        var file = Path.Combine(Runtime.Current.Options.DataFolder, "pictures", name.Replace('/', '-') + ".png");
        if (File.Exists(file)) return file;
        try
        {
            var picture = Content.Sprite(name);
            await Task.Run(() => Write(file, picture.ToPng()));
            return file;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException
                                            or InvalidOperationException or KeyNotFoundException)
        {
            Log.Warning($"A reminder comes without its picture {name}: {failure.Message}");
            return "";
        }
    }

    /// Under another name first: what was cut off must never pass for the picture.
    static void Write(string file, byte[] png)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var draft = file + ".part";
        File.WriteAllBytes(draft, png);
        File.Move(draft, file, overwrite: true);
    }
}
