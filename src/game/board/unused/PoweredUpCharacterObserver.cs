namespace Lavafall;

/// Who has superpower, for those who hold this asset.
public sealed class PoweredUpCharacterObserver : DataAsset
{
    public GameComponent? PoweredUpCharacter { get; set; }
}
