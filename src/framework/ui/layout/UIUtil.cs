using Lavafall.Engine.Drawing;

namespace Orvane.SceneFlow;

/// Sizes, places and moves interface elements for screens that arrange themselves in code. An element is its rectangle
/// or anything on it: a button, an image, a text.
/// In this file: sizes.
public static partial class UIUtil
{
    public static UIRect GetButtonRect(Button button) => Rect(button);

    /// The words on the button's first child.
    public static Text GetButtonText(Button button) => button.Transform.Children[0].GetComponent<Text>()
        ?? throw new InvalidOperationException($"{button.Name}: the first child of the button has no text.");

    public static void SetSize(EngineComponent element, float width, float height) =>
        SetSize(element, new(width, height));
    public static void SetSize(EngineComponent element, Vector2 size) => Rect(element).SizeDelta = size;
    public static void SetSizeX(EngineComponent element, float width) => Rect(element).SetSizeDeltaX(width);

    /// The width follows from the picture.
    public static void SetSizeKeepRatioX(EngineComponent element, float height) =>
        SetSize(element, height * Ratio(PictureOf(element)), height);

    /// The height follows from the picture.
    public static void SetSizeKeepRatioY(EngineComponent element, float width) =>
        SetSize(element, width, width / Ratio(PictureOf(element)));

    public static void SetWidthKeepRatio(UIRect rect, float width) => SetSizeKeepRatioY(rect, width);

    /// Shows the sprite as large as it can be in the image's present box.
    public static void SetMinSpriteRatioForImage(Image image, Sprite sprite)
    {
        image.Sprite = sprite;
        var (box, ratio) = (image.Rect.SizeDelta, Ratio(sprite));
        SetSize(image, ratio > 1 ? new(box.X, box.X / ratio) : new(box.Y * ratio, box.Y));
    }

    /// The element becomes as large as its words.
    public static void SetTextSize(Text text, float fontSize)
    {
        text.FontSize = fontSize;
        SetSizeX(text, text.PreferredWidth);
        SetSize(text, text.Rect.SizeDelta.X, text.PreferredHeight);
    }

    /// The element takes the width of the canvas and a fifth of its height.
    public static void SetTextSize(Text text, float fontSize, Vector2 canvasSize)
    {
        text.FontSize = fontSize;
        SetSize(text, canvasSize.X, canvasSize.Y * 0.2f);
    }

    /// From now on the element is always as large as its words.
    public static void EnableTextAutoSize(Text text)
    {
        var fitter = text.GetOrAddComponent<SizeFitter>();
        fitter.Width = fitter.Height = true;
    }

    public static void SetAlpha(Image image, float alpha) => image.Alpha = alpha;

    static UIRect Rect(EngineComponent element) => (UIRect)element.Transform;
    static float Ratio(Sprite sprite) => sprite.Size.X / sprite.Size.Y;

    static Sprite PictureOf(EngineComponent element) => element.GetComponent<Image>()?.Sprite
        ?? throw new InvalidOperationException($"{element.Name} has no picture whose shape it could keep.");
}
