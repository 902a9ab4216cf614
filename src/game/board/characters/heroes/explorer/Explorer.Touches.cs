namespace Lavafall;

// What the explorer feels: his first coin wins the level, and much else kills him.
public partial class PlayerLevelHome
{
    const float TimeToClink = 0.1f;
    const int CoinsForAClink = 6;

    /// Seconds from the first coin until he gathers them, and until the win.
    [Designer] float timeToCoins = 1, timeToWin = 2;

    [Designer] ParticleSystem? fxGold;

    bool isCollectCoin;

    /// He gathers coins.
    public void CollectCoin()
    {
        State = ECharacterState.COLLECT;
        AnimationController.PlayCollectCoin();
    }

    private protected void OnTriggerEnterEvent(SceneObject obj)
    {
        if (Drinks(obj)) return;
        if (obj.Layer == BoardLayers.Ball && obj.GetComponentInParent<Ball>() is { Type: EBallType.Coin } coin) TouchCoin(coin);
        if (!Rules.Of(Kind.Explorer).Follow(this, obj) && obj.Tag == "Enemy Bullet" && State != ECharacterState.LOSE)
            CommonUtil.HandleOnBulletHit(obj, Center, () => Lose(ECharacterDieReason.Kill, obj));
    }

    private protected void OnHeadTriggerEnterEvent(SceneObject obj)
    {
        Rules.Of(Kind.HeroHead).Follow(this, obj);
        InvokeSpawnFxEvent(obj);
    }

    /// Who has superpower already keeps the others from it.
    protected override void Drink(PowerUpItem potion)
    {
        potion.OnHeroGetPowerItem(SceneObject, Center);
        if (!IsSuperman) BecomeSuperman();
    }

    void TouchCoin(Ball coin)
    {
        if (isCollectCoin || State == ECharacterState.LOSE) return;
        isCollectCoin = true;
        After(timeToCoins, () => CollectGroup(coin));
        After(timeToWin, () =>
        {
            if (State == ECharacterState.LOSE) return;
            Win();
            round.Win();
        });
    }

    void CollectGroup(Ball touched)
    {
        if (State == ECharacterState.LOSE) return;
        Walk(0);
        CollectCoin();
        var coins = CoinFlight.GroupOf(touched);
        for (var i = 0; i < coins.Count; i++)
        {
            CoinFlight.Send(coins[i], this, coinTransform);
            if (i % CoinsForAClink == 0) Later(TimeToClink, MainCharacterSoundController.PlayCollectCoin);
        }
        fxGold.Alive()?.Play();
    }
}
