namespace Orvane.Match3;

/// Lets a gem or a bubble go: it bursts in its colour.
public sealed class ClearablePiece : GameComponent
{
    const float BurstTime = 0.5f, Swell = 0.25f;

    [Designer] ColorFx[] colorFxs = [];
    [Designer] Transform fxBreakTransform;
    /// What disappears at once.
    [Designer] SceneObject look;

    public void Clear()
    {
        Burst();
        if (GetComponent<Collider>() is { } touch) touch.Enabled = false;
        After(BurstTime, SceneObject.Destroy);
    }

    /// Only to the eye: it still holds what lies on it, and can return.
    internal void Burst()
    {
        look.SetActive(false);
        var color = GetComponent<ColorPiece>()?.Color ?? ColorType.Any;
        Array.Find(colorFxs, pair => pair.color == color)?.breakFxPrefab.Copy(fxBreakTransform);
    }

    internal void Return()
    {
        look.SetActive(true);
        Tween.PunchScale(look.Transform, new(Swell));
    }

    sealed class ColorFx
    {
        [Designer] internal ColorType color;
        [Designer] internal SceneObject breakFxPrefab;
    }
}
