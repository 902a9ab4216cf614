/// Shows a shared variable and follows it for as long as the screen exists, also while it is hidden.
public abstract class UITextValueObserver<T> : GameComponent
{
    [Designer] protected Text text;
    [Designer] protected ScriptableVariable<T> observedValue;

    protected sealed override void OnCreated()
    {
        Listen(observedValue, HandleOnValueChanged);
        UpdateText(observedValue.Value);
        OverrideAwake();
    }

    /// For what a special counter has to prepare.
    protected virtual void OverrideAwake() { }
    protected virtual void HandleOnValueChanged(T value) => UpdateText(value);
    protected void UpdateText(T value) => text.Value = $"{value}";
}
