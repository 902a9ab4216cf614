namespace Orvane.SceneFlow;

/// A chest full of coins. They are the player's as soon as the lid moves, and fly to his counter when it is open.
public class RewardChest : GameComponent
{
    [Designer] SkeletalGraphic skeChest;
    [Designer] string animOpen = "open", animIdle = "idle";
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundOpenChest;
    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;

    public void Close() => skeChest.Play(animIdle, loop: true);

    /// What else the chest costs must have been paid before. `opened` is called when the coins fly.
    public void Open(int coins, string placement, Action opened)
    {
        Need<ScreenDebt>().Owe(new OwedReward(ETypeResource.Coin, coins, "reward", placement));
        sfxPlayEvent.Play(soundOpenChest);
        skeChest.AnimationState!.SetAnimation(0, animOpen, false).OnCompleted(() =>
        {
            if (Need<ScreenDebt>().Pay()) fxCoinSpawnEvent.Raise(Vector2.Zero, coins);
            opened();
        });
    }
}
