namespace Orvane.SceneFlow;

/// A counter of something that the player owns. It reads the purse when it starts, whenever its channel is raised, and when
/// the player sees it again: whatever has changed behind a popup, it tells the truth. It listens for as long as its screen
/// exists, also while it is hidden.
public abstract class ResourceUpdater : GameComponent
{
    [Designer] Text textAmount;
    [Designer] ScriptableEventNoParam? updateResourceEvent;
    [Designer] ScriptableEventNoParam seenAgainEvent;

    protected abstract int Balance { get; }

    /// What the player sees, which is less than the balance while coins still fly.
    protected int Shown { get; private set; }

    protected override void OnStarted()
    {
        Show(Balance);
        Listen(updateResourceEvent, OnNoticeUpdateResource);
        Listen(seenAgainEvent, WhenSeenAgain);
    }

    protected virtual void WhenSeenAgain() => Show(Balance);

    public virtual void OnNoticeUpdateResource() => Show(Balance);

    protected void Show(int amount)
    {
        Shown = amount;
        textAmount.Value = $"{amount}";
    }
}

public class BombUpdater : ResourceUpdater
{
    protected override int Balance => UserData.GetCurrentBomb();
}

public class ShieldUpdater : ResourceUpdater
{
    protected override int Balance => UserData.GetCurrentShield();
}
