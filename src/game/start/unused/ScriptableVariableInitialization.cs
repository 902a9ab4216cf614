/// Gives variables the values that designers set, whenever its scene comes.
public class ScriptableVariableInitialization : GameComponent
{
    [Designer] List<ScriptableVariableBase> scriptableVariables = [];

    protected override void OnCreated()
    {
        foreach (var variable in scriptableVariables) variable.ResetToInitialValue();
    }
}
