using Lavafall.Engine;

namespace Orvane;

/// An observable variable of any type.
public abstract class ScriptableVariableBase : DataAsset
{
    /// The key of its saved state.
    public string Guid => Id;

    /// Back to the value that designers gave it.
    public abstract void ResetToInitialValue();
}

/// Base of assets that keep several values in the save store, each under the identifier followed by a name.
public abstract class ScriptableVariableCustom : DataAsset
{
    public string Guid => Id;
}
