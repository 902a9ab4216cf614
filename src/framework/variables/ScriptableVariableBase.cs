namespace Orvane;

/// An observable variable of any type.
public abstract class ScriptableVariableBase : DataAsset
{
    /// The key of its saved state.
    public string Guid => Id;

    /// Back to the value that designers gave it.
    public abstract void ResetToInitialValue();
}
