using System.Diagnostics.CodeAnalysis;

namespace Orvane.SceneFlow;

/// How somebody looks and sounds while doing something. In content files one without a sound is just the name of its
/// animation; without an animation the figure goes on with what it does.
public class CharacterStateVariable : IParsable<CharacterStateVariable>
{
    [Designer] public string anim = "";
    [Designer] public Audio? sound;

    public static CharacterStateVariable Parse(string anim, IFormatProvider? provider = null) => new() { anim = anim };

    public static bool TryParse([NotNullWhen(true)] string? anim, IFormatProvider? provider,
        [MaybeNullWhen(false)] out CharacterStateVariable state) => (state = anim == null ? null : Parse(anim)) != null;
}
