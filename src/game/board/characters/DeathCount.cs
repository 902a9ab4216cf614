namespace Orvane.SceneFlow;

/// Which of the deaths of one character counts: only one that weighs more than the last that did.
public struct DeathCount
{
    public ECharacterDieReason? Last { get; private set; }

    public bool Counts(ECharacterDieReason reason)
    {
        if (reason <= Last) return false;
        Last = reason;
        return true;
    }
}
