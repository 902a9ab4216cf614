using Lavafall.Engine;
using Orvane;

/// Gives variables the values that designers set, whenever its scene comes.
public class ScriptableVariableInitialization : EngineComponent
{
    [Designer] List<ScriptableVariableBase> scriptableVariables = [];

    protected override void WhenCreated()
    {
        foreach (var variable in scriptableVariables) variable.ResetToInitialValue();
    }
}
