using Lavafall.Engine;
using Lavafall.Engine.Drawing;

namespace Orvane.SceneFlow;

/// Rectangles, products and dictionaries.
public static class ExtensionEx
{
    /// By the amount on every side.
    public static Rect Grown(this Rect rect, float amount) => rect.Grown(new Vector2(amount));
    public static Rect Grown(this Rect rect, Vector2 halfSize) =>
        Rect.FromCorners(rect.Min - halfSize, rect.Max + halfSize);

    /// Where the picture lies on its sheet, in parts of the sheet.
    public static Rect LocalTextureRect(this Sprite sprite)
    {
        var (source, width, height) = (sprite.Source, sprite.Sheet.Picture.Width, sprite.Sheet.Picture.Height);
        return new(source.Left / width, source.Top / height, source.Width / width, source.Height / height);
    }

    public static Vector3 Mult(this Vector3 vector, float x, float y, float z) => vector * new Vector3(x, y, z);
    public static Vector3 Mult(this Vector3 a, Vector3 b) => a * b;

    public static TValue GetOrDefault<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TKey key,
        TValue defaultValue) where TKey : notnull =>
        dictionary.TryGetValue(key, out var value) ? value : defaultValue;
}
