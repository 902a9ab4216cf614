namespace Orvane;

/// A value that designers set once for everybody who holds the asset.
public abstract class ScriptableConstant<T> : DataAsset
{
    [Designer] readonly T value = default!;

    public T Value => value;

    /// Save keys contain this text.
    public override string ToString() => $"{Name} : {value}";
}

public class FloatConstant : ScriptableConstant<float>;
public class StringConstant : ScriptableConstant<string>;
public class CurveConstant : ScriptableConstant<Curve>;
