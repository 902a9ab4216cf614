namespace Lavafall.Engine;

/// The root of an interface: covers the screen and is drawn over the board, whatever the camera does. Its world units
/// are those of the board as a resting camera shows it.
/// On an object inside another canvas it can lift that object over others, with all below it.
public sealed class Canvas : Component, IFieldHooks
{
    [Designer] bool overrideSorting;
    [Designer] int sortingOrder;
    [Designer] string sortingLayer = DefaultLayer;

    public const string DefaultLayer = "Default", OverlayLayer = "Overlay";

    /// Canvases of a higher order are drawn later and touched first; those of the layer "Overlay" after all others.
    public int SortingOrder { get => sortingOrder; set => sortingOrder = value; }
    public string SortingLayer
    {
        get => sortingLayer;
        set => sortingLayer = value is DefaultLayer or OverlayLayer ? value
            : throw new ArgumentException($"There is no sorting layer \"{value}\"; use {DefaultLayer} or {OverlayLayer}.");
    }

    /// Inside another canvas: draw at the own order instead of the place in the tree.
    public bool OverrideSorting { get => overrideSorting; set => overrideSorting = value; }

    public bool IsRoot => SceneObject.Transform.Parent?.SceneObject.GetComponentInParent<Canvas>() == null;
    internal long Rank => (sortingLayer == OverlayLayer ? 1L << 40 : 0) + sortingOrder;

    /// From the interface's world units to the screen, and back.
    public static Vector2 ToScreen(Vector2 world) =>
        world * Screen.UnitsPerWorldUnit + new Vector2(Screen.Width, Screen.Height) / 2;

    public static Vector2 ToWorld(Vector2 screen) =>
        (screen - new Vector2(Screen.Width, Screen.Height) / 2) / Screen.UnitsPerWorldUnit;

    protected internal override void OnEnabled()
    {
        Runtime.Current.Canvases.Add(this);
        if (!IsRoot) return;
        var rect = this.RequireRect();
        rect.SetAnchors(new(0.5f), new(0.5f));
        rect.Pivot = new(0.5f);
        rect.SizeDelta = new(Screen.Width, Screen.Height);
        rect.LocalPosition = Vector3.Zero;
        rect.LocalScale = new(1 / Screen.UnitsPerWorldUnit);
    }

    protected internal override void OnDisabled() => Runtime.Current.Canvases.Remove(this);

    void IFieldHooks.AfterFieldsLoaded() => SortingLayer = sortingLayer;
}
