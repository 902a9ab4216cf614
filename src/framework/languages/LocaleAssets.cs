using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Lettering;

namespace Orvane;

/// A shared value whose forms designers write down as a list.
public abstract class LocaleAsset<T, TItem> : LocaleVariable<T> where TItem : LocaleItem<T>, new()
{
    [Designer] protected TItem[] items = [new()];

    public override LocaleItemBase[] LocaleItems => items;
}

public class LocaleSprite : LocaleAsset<Sprite, SpriteLocaleItem>;
public class SpriteLocaleItem : LocaleItem<Sprite>;

/// For things with a picture that is no part of the interface.
public class LocaleTexture : LocaleAsset<Sprite, TextureLocaleItem>;
public class TextureLocaleItem : LocaleItem<Sprite>;

/// The lettering of the interface.
public class LocaleFont : LocaleAsset<FontFace, FontLocaleItem>;
public class FontLocaleItem : LocaleItem<FontFace>;

/// The lettering on the board.
public class LocaleTMPFont : LocaleAsset<FontFace, TMPFontLocaleItem>;
public class TMPFontLocaleItem : LocaleItem<FontFace>;

public class LocaleMaterial : LocaleAsset<Material, MaterialLocaleItem>;
public class MaterialLocaleItem : LocaleItem<Material>;

public class LocalePrefab : LocaleAsset<SceneObject, PrefabLocaleItem>;
public class PrefabLocaleItem : LocaleItem<SceneObject>;

public class LocaleVideoClip : LocaleAsset<VideoClip, VideoClipLocaleItem>;
public class VideoClipLocaleItem : LocaleItem<VideoClip>;

/// A spoken sound: the name of its clip.
public class LocaleAudioClip : LocaleAsset<string, AudioClipLocaleItem>, IFindsMistakes
{
    IEnumerable<string> IFindsMistakes.FindMistakes(CheckedContent all) =>
        all.MissingSounds(Array.ConvertAll(items, item => item.Value));
}

public class AudioClipLocaleItem : LocaleItem<string>;

/// A long text, such as terms of use.
public class LocaleTextAsset : LocaleAsset<string, TextAssetLocaleItem>;
public class TextAssetLocaleItem : LocaleItem<string>;
