using Lavafall.Engine;

namespace Lavafall;

/// The king of the running level. He enters himself when he is enabled.
public sealed class PlayerRuntimeSetSO : DataAsset
{
    public KingCharacter? KingCharacter { get; set; }
}
