namespace Orvane.LevelSystem;

/// Keeps the board hidden while the hero walks in, then builds it up before the player's eyes: the wall drops, pins
/// grow, and last what they hold. Takes it away again when the level is won or a script asks for it. Where the hero stands in his place
/// when the player begins anew, the board is there with him.
public class PinMapTransitionManager : BoardTransition
{
    const float DropHeight = 20;
    const int SwingCycles = 4;

    /// It is seen to go.
    const float Departure = 1.8f;

    /// On its way it passes before the backdrop, and behind those who stand there.
    const int BehindAll = 400;

    [Designer] SceneObject? pinMapWall;
    [Designer] SceneObject? ground;
    /// He comes after the hero before the board is there.
    [Designer] Character? pursuer;
    /// Bounce the wall and play its sound when it lands.
    [Designer] bool isVibratePinMapAfterShowingUp;
    /// The same when what the pins hold has grown.
    [Designer] bool isVibratePinMapAfterElementShowingUp;
    [Designer] bool isNotTransitionOnWinLevel;
    /// Whoever tries again has seen it come.
    [Designer] bool staysForRetry;
    [Designer] IntVariable timeRetryLevel;
    [Designer] float pinTransitionDuration;
    [Designer] float duration;
    [Designer] float groundVibrateAngleZ;
    [Designer] Audio? soundPinMapHitGround;

    readonly List<Pin> pins = [];
    readonly WaitingBodies bodies = new();

    bool IsThere => staysForRetry && timeRetryLevel.Value > 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        bodies.Pursuer = pursuer;
        // That root slides its whole board away by itself.
        if (Level.GetComponent<LevelNormal>() != null) isNotTransitionOnWinLevel = true;
        Listen(winLevelEvent, HideUponEnding);
        ScenarioLevelEscapeDragon.showPinMapEvent += Show;
        Listen(EventDispatcher.Of(EventDispatcherName.OnHidePinMap), HideWithCallEvent);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ScenarioLevelEscapeDragon.showPinMapEvent -= Show;
    }

    protected override void FixedTick() => bodies.HoldFigures();

    protected override void Find()
    {
        base.Find();
        if (!IsThere) Hide();
    }

    protected override void Collect(SceneObject part)
    {
        Collect(part, pins);
        base.Collect(part);
        bodies.Add(part);
    }

    protected override void Hide()
    {
        SetActive(pins, false);
        base.Hide();
        if (pinMapWall == null) return;
        bodies.Leave();
        pinMapWall.SetActive(false);
    }

    protected override void Show()
    {
        if (pinMapWall == null || IsThere) return;
        var place = pinMapWall.Transform.Position;
        pinMapWall.Transform.Position = place + new Vector3(0, DropHeight, 0);
        pinMapWall.SetActive(true);
        Put(pinMapWall, -BehindAll);
        Keep(Tween.Position(pinMapWall.Transform, place, duration).OnComplete(() => Land(pinMapWall)));
    }

    static void Put(SceneObject wall, int further)
    {
        foreach (var part in wall.GetComponentsInChildren<Renderer>(includeInactive: true)) part.SortingOrder += further;
    }

    void Land(SceneObject wall)
    {
        Put(wall, BehindAll);
        bodies.CatchFigures();
        if (isVibratePinMapAfterShowingUp)
        {
            Bounce(wall, soundPinMapHitGround);
            if (ground != null)
                Keep(Tween.Rotation(ground.Transform, new(0, 0, groundVibrateAngleZ),
                    new(VibrateDuration) { Cycles = SwingCycles, CycleMode = CycleMode.Yoyo }));
        }
        foreach (var pin in pins) Grow(pin, (pinTransitionDuration, Ease.Linear));
        Keep(Tween.Delay(pinTransitionDuration, () => ShowPieces(wall)));
    }

    void ShowPieces(SceneObject wall)
    {
        GrowPieces();
        bodies.ComeBack();
        foreach (var picture in bodies.Pictures) Grow(picture, elementTransitionDuration);
        Keep(Tween.Delay(timeWaitForElementHitPin, () =>
        {
            if (isVibratePinMapAfterElementShowingUp) Bounce(wall, soundElementHitPin);
        }));
    }

    void HideUponEnding()
    {
        if (!isNotTransitionOnWinLevel) HideWithCallEvent();
    }

    /// Targets stay: the hero may be holding them.
    void HideWithCallEvent()
    {
        // What still runs over it leaves no marks in the air.
        Keep(Tween.Custom(0, 1, elementTransitionDuration, static _ => LiquidRemains.WipeOff()));
        if (pinMapWall != null)
        {
            Put(pinMapWall, -BehindAll);
            Keep(Tween.PositionY(pinMapWall.Transform, pinMapWall.Transform.Position.Y + DropHeight, (duration * Departure, Ease.InQuad))
                .OnComplete(() => pinMapWall.SetActive(false)));
        }
        foreach (var pin in pins) Shrink(pin, (pinTransitionDuration, Ease.Linear));
        foreach (var spawner in spawnManagers)
        {
            if (spawner == null) continue;
            spawner.SceneObject.SetActive(true);
            foreach (var ball in spawner.Transform.Children)
                Shrink(ball, elementTransitionDuration).OnComplete(() => spawner.SceneObject.SetActive(false));
        }
        foreach (var bomb in bombs) Shrink(bomb, elementTransitionDuration);
        foreach (var picture in bodies.Pictures) Shrink(picture, elementTransitionDuration);
    }
}
