using Lavafall.Engine;

namespace Orvane;

/// A spoken sound: the name of its clip in each language.
public class LocaleAudioClip : LocaleVariable<string>
{
    [Designer] readonly AudioClipLocaleItem[] items = [new()];

    public override LocaleItemBase[] LocaleItems => items;
}

public class AudioClipLocaleItem : LocaleItem<string>;
