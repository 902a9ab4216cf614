namespace Lavafall;

/// Lets a figure dissolve into dark smoke, when its owner or a channel says so, or appear out of it when the hero has
/// arrived. Only this figure: its twins keep their form.
public class CharacterDissolveController : GameComponent
{
    const string Amount = "_DissolveAmount";
    const float TimeToBeSeen = 0.1f;

    /// What dissolves.
    [Designer] Renderer[] figures;
    /// It thins out with him. When it is gone, he is.
    [Designer] Renderer? darkSmoke;
    [Designer] ScriptableEventNoParam? dissolveEvent;
    [Designer] float characterDissolveTime = 1;
    [Designer] float darkSmokeDissolveTime = 1.5f;
    [Designer] bool isDissolveOnCustomEvent;
    [Designer] float delayTimeBeforeDissolve = 1;
    [Designer] bool isReverseDissolveFromStart;
    [Designer] float delayTimeBeforeReverseDissolve = 0.5f;

    readonly List<Tween> tweens = [];

    public void Dissolve() => Fade(delayTimeBeforeDissolve, 0, 1, OnCompleteDissolve);
    public void ReverseDissolve() => Fade(delayTimeBeforeReverseDissolve, 1, 0, OnCompleteReverseDissolve);

    /// Whole again.
    public void ResetMaterial() => Show(0);

    protected virtual void OnDissolveFromStart() { }

    /// The flames and the smoke of his death don't outlast him.
    protected virtual void OnCompleteDissolve()
    {
        foreach (var part in SceneObject.GetComponentsInChildren<Renderer>()) part.Enabled = false;
    }

    protected virtual void OnCompleteReverseDissolve() { }

    protected override void OnCreated()
    {
        if (GetComponent<Figure>() is { } figure) figure.HasDied += Dissolve;
        if (isDissolveOnCustomEvent) Listen(dissolveEvent, Dissolve);
        if (isReverseDissolveFromStart)
            Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), ReverseDissolve);
    }

    protected override void OnEnabled()
    {
        if (!isReverseDissolveFromStart) return;
        OnDissolveFromStart();
        tweens.Add(Tween.Delay(TimeToBeSeen, () => Show(1), this));
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    void Fade(float delay, float from, float to, Action then) => tweens.Add(Tween.Delay(delay, () =>
    {
        tweens.Add(Tween.Custom(from, to, darkSmokeDissolveTime, Thin, this).OnComplete(then));
        tweens.Add(Tween.Custom(from, to, characterDissolveTime, DissolveFigures, this));
    }, this));

    void Show(float amount)
    {
        DissolveFigures(amount);
        Thin(amount);
    }

    void DissolveFigures(float amount)
    {
        // Nor does a shadow.
        foreach (var figure in figures) (figure.Material[Amount], figure.Enabled) = (amount, amount < 1);
    }

    void Thin(float amount)
    {
        if (darkSmoke != null) darkSmoke.Alpha = 1 - amount;
    }
}
