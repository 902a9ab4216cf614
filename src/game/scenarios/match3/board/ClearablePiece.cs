namespace Orvane.Match3;

/// Lets a gem or a bubble go: it bursts in its colour.
public sealed class ClearablePiece : GameComponent
{
    const float BurstTime = 0.5f;

    [Designer] ColorFx[] colorFxs = [];
    [Designer] Transform fxBreakTransform;
    /// What disappears at once.
    [Designer] SceneObject look;

    public void Clear()
    {
        look.SetActive(false);
        if (GetComponent<Collider>() is { } touch) touch.Enabled = false;
        var color = GetComponent<ColorPiece>()?.Color ?? ColorType.Any;
        Array.Find(colorFxs, pair => pair.color == color)?.breakFxPrefab.Copy(fxBreakTransform);
        After(BurstTime, SceneObject.Destroy);
    }

    sealed class ColorFx
    {
        [Designer] internal ColorType color;
        [Designer] internal SceneObject breakFxPrefab;
    }
}
