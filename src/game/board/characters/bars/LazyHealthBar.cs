namespace Lavafall;

/// Hit points over a head. A hit shortens the bar at once, and a paler one follows it down. Notches show how many hits it
/// takes. When it is empty it shrinks away. It looks the same whatever way its figure faces, stays over the middle of his head, and
/// makes way for it while he strikes and triumphs.
public sealed class LazyHealthBar : GameComponent
{
    const float SecondsToFade = 0.12f, Haste = 12;

    [Designer] Image trueHealthBar;
    [Designer] Image lazyHealthBar;
    /// Copied for each line between two hits.
    [Designer] UIRect? notch;
    [Designer] CanvasGroup whole;
    [Designer] float lazyDuration = 0.4f;
    [Designer] float healthBarDisappearDuration = 0.3f;

    Tween following;
    Character? figure;
    HeadRoom? room;

    /// A part for each hit.
    public void Divide(int hits)
    {
        if (notch == null) return;
        var width = ((UIRect)trueHealthBar.Transform).Rect.Width;
        for (var i = 1; i < hits; i++)
        {
            var line = notch.SceneObject.Copy(Transform);
            ((UIRect)line.Transform).AnchoredPosition = new(width * ((float)i / hits - 0.5f), 0);
            line.SetActive(true);
        }
    }

    /// `progress` is what is left, from 1 to 0.
    public void UpdateHealthBar(float progress)
    {
        if (trueHealthBar.FillAmount <= 0) return;
        var start = trueHealthBar.FillAmount;
        trueHealthBar.FillAmount = progress;
        lazyHealthBar.SceneObject.SetActive(true);
        following.Stop();
        following = Tween.Custom(start, Math.Max(progress, 0), (lazyDuration, Ease.Linear),
            now => lazyHealthBar.FillAmount = now, this).OnComplete(() =>
        {
            lazyHealthBar.SceneObject.SetActive(false);
            if (progress <= 0) Disappear();
        });
    }

    protected override void OnCreated()
    {
        (figure, room) = (SceneObject.GetComponentInParent<Character>(), SceneObject.GetComponentInParent<HeadRoom>());
        trueHealthBar.FillAmount = 1;
        lazyHealthBar.SceneObject.SetActive(false);
    }

    protected override void LateTick()
    {
        if (Transform.WorldScale.X < 0) Transform.LocalScale *= new Vector3(-1, 1, 1);
        if (room is { Enabled: true })
            Transform.Position += new Vector3((room.Head.Center.X - Transform.Position.X) * (1 - MathF.Exp(-Haste * Time.Delta)), 0, 0);
        var step = Time.Delta / SecondsToFade;
        whole.Alpha = Math.Clamp(whole.Alpha + (figure?.State is ECharacterState.ATTACK or ECharacterState.WIN ? -step : step), 0, 1);
    }

    protected override void OnDestroyed() => following.Stop();

    void Disappear() => Tween.Scale(Transform, 0, healthBarDisappearDuration).OnComplete(() => SceneObject.Destroy());
}
