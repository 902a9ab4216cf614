namespace Orvane.SceneFlow;

/// Which of the deaths of one character counts: only one that weighs more than the last that did.
public struct DeathCount
{
    ECharacterDieReason? last;

    public bool Counts(ECharacterDieReason reason)
    {
        if (reason <= last) return false;
        last = reason;
        return true;
    }
}
