namespace Lavafall;

/// What the king feels: with his body, his head and his feet. Touches arm him or bring him to his goal; what kills him stands
/// in Rules.
/// His colliders are those of a player from the start of the level until his death.
public sealed class KingCharacterCollision : GameComponent
{
    /// The speed of a rock after half a unit.
    const float HarmlessFall = 4.5f;

    /// Seconds until he gathers the coins, and until she is free.
    [Designer] float timeToCoins = 1, timeToPrincess = 1;
    [Designer] bool isCheckCoin = true;
    /// Where coins fly to.
    [Designer] Transform coinTransform;

    CharacterParts parts;
    KingCharacter? king;
    bool isChecking, isCollectingCoins;

    /// Something has hit his head: where, and its tag.
    public static event Action<Vector3, string>? spawnFxEvent
    {
        add => Leavings.Splashes += value;
        remove => Leavings.Splashes -= value;
    }

    public void Init(KingCharacter king) => this.king = king;

    public void StartCheck()
    {
        if (isChecking) return;
        isChecking = true;
        parts.SetLayer("Player");
    }

    public void StopCheck()
    {
        if (!isChecking) return;
        isChecking = false;
        parts.LeaveTheLiving();
    }

    public void InvokeSpawnFxEvent(SceneObject obj) => Leavings.Splash(obj);

    /// What lies just before his hands, and he can't get nearer.
    internal void Reach(SceneObject goal) => OnTriggerEnterEvent(goal);

    protected override void OnCreated()
    {
        parts = Need<CharacterParts>();
        parts.Body.actionTriggerEnter += OnTriggerEnterEvent;
        parts.Head.actionTriggerEnter += OnHeadTriggerEnterEvent;
        if (parts.Feet is { } feet) feet.actionCollisionEnter2D += OnCollisionEnterEvent;
    }

    protected override void OnDisabled() => StopCheck();

    void OnTriggerEnterEvent(SceneObject obj)
    {
        if (king == null) return;
        if (Thing.Of(obj).Is.HasFlag(Kind.Hazard) && GetComponent<KingCharacterCollisionTrapCreative>() is { } show)
        {
            if (show.IsNotZoomCamera) king.Die(ECharacterDieReason.DeathZone);
            show.PlayDie();
            return;
        }
        if (Rules.Of(Kind.KingBody).Follow(king, obj)) return;
        var layer = Layers.Name(obj.Layer);
        if (layer == "Ball" && !TouchItem(obj)) return;
        if (layer == "Collie" && obj.GetComponentInParent<Princess>() is { IsRooted: true } princess && !king.IsOver)
            Rescue(princess);
        if (obj.GetComponent<IFluid>() is { } fluid && fluid.GetFluidType() != EBallType.Rock)
            fluid.HandleOnCollision(king.SceneObject);
    }

    void OnHeadTriggerEnterEvent(SceneObject obj)
    {
        if (king == null) return;
        InvokeSpawnFxEvent(obj);
        if (obj.GetComponent<IFluid>() is { } fluid && fluid.GetFluidType() == EBallType.Rock && IsFalling(obj))
            fluid.HandleOnCollision(king.SceneObject);
        Rules.Of(Kind.HeroHead).Follow(king, obj);
    }

    void OnCollisionEnterEvent(Contact contact)
    {
        if (king == null) return;
        king.Drinks(contact.SceneObject);
        if (Rules.Of(Kind.Feet).Follow(king, contact.SceneObject)) Log.Info($"King x {contact.SceneObject.Tag}", this);
    }

    /// Pebbles that he kicks up on his way do him no harm.
    static bool IsFalling(SceneObject obj) =>
        obj.GetComponentInParent<RigidBody>() is not { } body || body.ImpactVelocity.Y < -HarmlessFall;

    /// False when the touch means nothing more.
    bool TouchItem(SceneObject obj)
    {
        if (king!.Drinks(obj)) return false;
        if (obj.GetComponentInParent<Ball>() is not { } ball) return false;
        if (obj.GetComponent<ChestPuzzleItem>() is { } chest) Open(chest);
        else switch (ball.Type)
        {
            case EBallType.Coin when isCheckCoin: return TouchCoin(ball);
            case EBallType.Hammer: Take(ball, ETypeWeaponAttack.Hammer); break;
            case EBallType.BaseballBat: Take(ball, ETypeWeaponAttack.BaseballBat); break;
        }
        return true;
    }

    void Take(Ball ball, ETypeWeaponAttack weapon)
    {
        if (king!.State == ECharacterState.LOSE) return;
        ball.SceneObject.SetActive(false);
        king.SetWeapon(weapon);
    }

    void Open(ChestPuzzleItem chest)
    {
        if (king!.IsOver) return;
        king.CheckFlipWhenCollision(chest.SceneObject);
        WhenFree(() =>
        {
            SettingDown.Beside(king, chest.SceneObject.Need<RigidBody>());
            king.OpenChest(chest);
        });
        king.WinReason = EWinReason.OPEN_CHEST;
    }

    void Rescue(Princess princess)
    {
        WhenFree(king!.RescuePrincess);
        After(timeToPrincess, () =>
        {
            if (!king.IsDead) princess.RescuedByKing(king.SceneObject);
        });
        king.CheckFlipWhenCollision(princess.SceneObject);
        king.WinReason = EWinReason.RESCUE_PRINCESS;
    }

    bool TouchCoin(Ball coin)
    {
        if (isCollectingCoins) return false;
        isCollectingCoins = true;
        After(timeToCoins, () =>
        {
            if (!king!.IsOver) WhenFree(() => CollectCoins(coin));
        });
        return true;
    }

    void CollectCoins(Ball touched)
    {
        king!.CollectCoin();
        // Not those that carry him: below may be a pit.
        foreach (var coin in CoinFlight.GroupOf(touched))
            if (coin.Transform.Position.Y > king.Bottom.Position.Y) CoinFlight.Send(coin, king, coinTransform);
    }

    /// He finishes a fight first.
    void WhenFree(Action then)
    {
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            while (king!.State is not (ECharacterState.IDLE or ECharacterState.MOVE)) yield return null;
            then();
        }
    }
}
