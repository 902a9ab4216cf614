namespace Orvane;

/// Shows the current language's picture on the board.
public class LocaleRendererComponent : LocaleComponent
{
    /// Pictures on the board have one material, number 0.
    [Designer] int materialIndex;
    [Designer] LocaleTexture? localeTexture;

    protected override bool TryUpdateComponentLocalization()
    {
        if (localeTexture == null || GetComponent<SpriteRenderer>() is not { } shown) return false;
        if (materialIndex > 0)
        {
            Log.Warning($"Index out of range : {materialIndex}", this);
            return false;
        }
        shown.Sprite = localeTexture.Value;
        return true;
    }
}
