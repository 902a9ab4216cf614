using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Lettering;

namespace Orvane;

// One component for each kind of localized value that isn't a text to read, with the place where it usually shows.

public class LocaleSpriteComponent : LocaleComponentGeneric<LocaleSprite, Sprite>
{
    protected override void Bind() => TrySetComponentAndProperty<Image>(nameof(Image.Sprite));
}

public class LocaleTextureComponent : LocaleComponentGeneric<LocaleTexture, Sprite>
{
    protected override void Bind() => TrySetComponentAndProperty<Image>(nameof(Image.Sprite));
}

public class LocaleFontComponent : LocaleComponentGeneric<LocaleFont, FontFace>
{
    protected override void Bind()
    {
        if (!TrySetComponentAndProperty<Text>(nameof(Text.Face)))
            TrySetComponentAndProperty<TextRenderer>(nameof(TextRenderer.Face));
    }
}

public class LocaleTMPFontComponent : LocaleComponentGeneric<LocaleTMPFont, FontFace>
{
    protected override void Bind()
    {
        if (!TrySetComponentAndProperty<Text>(nameof(Text.Face)))
            TrySetComponentAndProperty<TextRenderer>(nameof(TextRenderer.Face));
    }
}

public class LocaleMaterialComponent : LocaleComponentGeneric<LocaleMaterial, Material>
{
    protected override void Bind() => TrySetComponentAndProperty<Renderer>(nameof(Renderer.Material));
}

public class LocaleSharedMaterialComponent : LocaleComponentGeneric<LocaleMaterial, Material>
{
    protected override void Bind() => TrySetComponentAndProperty<Renderer>(nameof(Renderer.SharedMaterial));
}

public class LocaleVideoClipComponent : LocaleComponentGeneric<LocaleVideoClip, VideoClip>
{
    protected override void Bind() => TrySetComponentAndProperty<VideoPlayer>(nameof(VideoPlayer.Clip));
}

/// The name of a sound clip; the template says where it goes.
public class LocaleAudioClipComponent : LocaleComponentGeneric<LocaleAudioClip, string>;

/// A long text; the template says where it goes.
public class LocaleTextAssetComponent : LocaleComponentGeneric<LocaleTextAsset, string>;
