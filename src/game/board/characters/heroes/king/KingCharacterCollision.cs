namespace Lavafall;

/// What the king feels: with his body, his head and his feet. Touches arm him or bring him to his goal; what kills him stands
/// in Rules.
/// His colliders are those of a player from the start of the level until his death.
public sealed class KingCharacterCollision : GameComponent
{
    /// The speed of a rock after half a unit.
    const float HarmlessFall = 4.5f;

    /// A boulder that rolls against him pushes him on, if there is floor, and he stumbles; a smaller stone doesn't.
    const float Boulder = 1.1f, Rolling = 0.25f, LengthOfHop = 1, DepthOfFloor = 0.6f, ForceOfPush = 0.3f;
    static readonly Vector2 hop = new(2.4f, 4);

    /// Of a coin that carries him, from the middle of his feet.
    const float Farthest = 0.6f;

    /// From his feet to what he lies on.
    const float Sole = 0.6f;

    /// Seconds until he gathers the coins, and until she is free.
    [Designer] float timeToCoins = 1, timeToPrincess = 1;
    [Designer] bool isCheckCoin = true;
    /// Where coins fly to.
    [Designer] Transform coinTransform;
    /// Shines about him who has them.
    [Designer] ParticleSystem? fxGold;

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
        var isStoodOn = Crushing.IsStoodOn(king);
        if (isStoodOn) parts.LieFlat();
        parts.LeaveTheLiving(keepsFooting: isStoodOn || king is { OnlyMourns: true } || FallsOnOthers);
    }

    /// Somebody strikes him down on loose stones or coins, or on a guard's hat, with no floor just below him. He would sink into them.
    bool FallsOnOthers => king is { IsDead: true } && king.Killer.Alive()?.GetComponentInParent<Figure>() != null
        && king.Transform.Position2D is var place && !RoomToFall.IsFloor(place)
        && Physics.OverlapCircle(place, Sole, Layers.Mask("Ball", "Stone", "Enemy"), []) > 0;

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
            Rescue(king, princess);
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
        if (king.State == ECharacterState.IDLE && contact.SceneObject.Layer == BoardLayers.Stone) MakeWay(contact);
        if (Rules.Of(Kind.Feet).Follow(king, contact.SceneObject)) Log.Info($"King x {contact.SceneObject.Tag}", this);
    }

    void MakeWay(Contact contact)
    {
        if (contact.SceneObject.GetComponentInParent<RigidBody>() is not { } stone || contact.SceneObject.GetComponent<Collider>()?.Bounds.Width < Boulder) return;
        var way = MathF.Sign(king!.Transform.Position.X - stone.Transform.Position.X);
        if (stone.ImpactVelocity.X * way < Rolling) return;
        var isFloor = Physics.Raycast(king.Transform.Position2D + new Vector2(way * LengthOfHop, DepthOfFloor / 2), -Vector2.UnitY, DepthOfFloor, Layers.Mask("Ground", "Pin"), out _);
        Need<RigidBody>().Velocity = hop * new Vector2(isFloor ? way : 0, 1);
        GetComponent<FigureFace>()?.Show("alert");
        GetComponent<KingCharacterState>()?.PlayStumble(isFromBehind: king.IsRight() == way > 0);
        Thuds.Main?.Land(king.Transform.Position2D, ForceOfPush);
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
            SettingDown.StepOff(king, chest);
            king.OpenChest(chest);
        });
        king.WinReason = EWinReason.OPEN_CHEST;
    }

    void Rescue(KingCharacter king, Princess princess)
    {
        WhenFree(() =>
        {
            SettingDown.StepOff(king, princess);
            king.RescuePrincess(timeToPrincess);
        });
        princess.Untie();
        princess.GetComponent<Bystander>()?.BeRelieved();
        king.GetComponent<Bystander>()?.BeRelieved();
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
        // None of those that carry him: below may be a pit.
        var coins = CoinFlight.GroupOf(touched);
        var isCarried = coins.Exists(coin => IsLower(coin) && MathF.Abs(coin.Transform.Position.X - king.Bottom.Position.X) < Farthest);
        foreach (var coin in coins)
            if (!isCarried || !IsLower(coin)) CoinFlight.Send(coin, king, coinTransform);
        fxGold.Alive()?.Play();
    }

    bool IsLower(Ball coin) => coin.Transform.Position.Y <= king!.Bottom.Position.Y;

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
