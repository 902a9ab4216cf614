namespace Orvane;

/// A value that designers set once for everybody who holds the asset, or names it in place of a number.
public abstract class ScriptableConstant<T> : DataAsset, INamedValue
{
    [Designer] readonly T value = default!;

    public T Value => value;
    object? INamedValue.Value => value;

    /// Save keys contain this text.
    public override string ToString() => $"{Name} : {value}";
}

public class IntConstant : ScriptableConstant<int>;
public class FloatConstant : ScriptableConstant<float>;
public class StringConstant : ScriptableConstant<string>;
public class CurveConstant : ScriptableConstant<Curve>;
