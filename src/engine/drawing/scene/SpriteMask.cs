using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

public enum Masking
{
    None,
    InsideMask,
    OutsideMask,
}

/// A window in the shape of a picture, through which masked renderers are seen. All masks of the scenes together make
/// one window.
public sealed class SpriteMask : Component
{
    [PerGame] static readonly List<SpriteMask> all = [];
    [Designer] Sprite? sprite;

    internal static IReadOnlyList<SpriteMask> All => all;

    public Sprite? Sprite { get => sprite; set => sprite = value; }

    internal Rect Bounds => sprite == null ? default : sprite.Bounds.Transformed(Transform.ToWorld);

    protected internal override void OnEnabled() => all.Add(this);
    protected internal override void OnDisabled() => all.Remove(this);
}
