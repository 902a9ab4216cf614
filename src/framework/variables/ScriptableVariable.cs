namespace Orvane;

/// A value shared by everybody who holds this asset; it tells them when it changes. A saved one is read from
/// the save store when the asset is loaded and when a backup is restored, and written at each change, after everybody
/// has been told.
public abstract class ScriptableVariable<T> : ScriptableVariableBase, IListenable<Action<T>>
{
    [Designer] protected T value = default!;
    [Designer] protected bool saved;

    /// Subscribers are called in the order in which they came.
    public event Action<T>? OnValueChanged;

    public T Value
    {
        get => value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(this.value, value)) return;
            PreviousValue = this.value;
            this.value = value;
            Tell();
            if (saved) Save();
        }
    }

    /// What designers set.
    public T DefaultValue { get; private set; } = default!;
    public T PreviousValue { get; protected set; } = default!;

    public override void ResetToInitialValue() => Value = DefaultValue;

    /// Reads the saved value again; the default value when there is none.
    public virtual void Load()
    {
        if (OldId != null && !Data.HasKey(Guid) && Data.TryLoad<T>(OldId, out var old)) Data.Save(Guid, old);
        Value = Data.Load(Guid, DefaultValue);
        PreviousValue = value;
    }

    public virtual void Save() => Data.Save(Guid, value);

    public override string ToString() => $"{Name} : {value}";

    protected override void WhenLoaded()
    {
        DefaultValue = PreviousValue = value;
        if (!saved) return;
        Data.OnRestoreEvent += Load;
        Load();
    }

    void IListenable<Action<T>>.Add(Action<T> listener) => OnValueChanged += listener;
    void IListenable<Action<T>>.Remove(Action<T> listener) => OnValueChanged -= listener;

    /// A subscriber may change the value again; those behind it are told the new one.
    void Tell()
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(OnValueChanged))
            Listeners.Call(subscriber, value, this);
    }

    protected override void WhenUnloaded() => Data.OnRestoreEvent -= Load;

    protected override void AddStaleSubscribers(List<string> stale) => StaticState.Collect(OnValueChanged, Name, stale);
}

public class IntVariable : ScriptableVariable<int>;
public class BoolVariable : ScriptableVariable<bool>;
public class FloatVariable : ScriptableVariable<float>;
public class Vector2Variable : ScriptableVariable<Vector2>;
public class Vector3Variable : ScriptableVariable<Vector3>;

public class StringVariable : ScriptableVariable<string>
{
    public StringVariable() => value = "";
}
