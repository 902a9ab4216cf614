/*
 * Takes one board through hiding, arrival and departure, as a chain of events and tweens.
 * `startLevelEvent` leads to `Find`, which fills the lists from `levelTemplate` and hides what it
 * found. `OnFinishTransitionLevel` leads to `Show`, and from there each stage starts the next:
 * `Show`, `Land`, `ShowPieces`. `Find` must have run before, since the later stages walk its
 * lists. A win or `OnHidePinMap` leads to `HideWithCallEvent`, which lifts the wall and shrinks
 * the pieces.
 */
using Lavafall;
using Lavafall.Engine;

namespace Orvane.LevelSystem;

/// Keeps the board hidden while the hero walks in, then builds it up before the player's eyes: the wall drops, pins
/// grow, and last what they hold. Takes it away again when the level is won or a script asks for it.
public class PinMapTransitionManager : EngineComponent
{
    const float DropHeight = 20;
    /// <summary>
    /// An even number of yoyo cycles goes out and back in pairs, so the ground ends at the angle it
    /// started from; an odd number would leave it tilted.
    /// </summary>
    const int SwingCycles = 4;

    [Designer] SceneObject levelTemplate;
    [Designer] SceneObject? pinMapWall;
    [Designer] SceneObject? ground;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;
    /// Bounce the wall and play its sound when it lands.
    [Designer] bool isVibratePinMapAfterShowingUp;
    /// The same when what the pins hold has grown.
    [Designer] bool isVibratePinMapAfterElementShowingUp;
    /// <summary>
    /// Bars the way out on a win only; `OnHidePinMap` still takes the board away.
    /// </summary>
    [Designer] bool isNotTransitionOnWinLevel;
    [Designer] float pinTransitionDuration;
    [Designer] float elementTransitionDuration;
    [Designer] float duration;
    [Designer] float vibrateDuration;
    [Designer] float delayTimeVibratePinMapAfterShowingUp;
    /// <summary>
    /// Counted from when the pieces begin to grow, not from when they are full: with 0.4 here and
    /// an `elementTransitionDuration` of 0.3, the bounce comes 0.1 seconds after they have their
    /// size.
    /// </summary>
    [Designer] float timeWaitForElementHitPin;
    [Designer] float pinMapWallVibrateAltitude;
    [Designer] float groundVibrateAngleZ;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] Audio? soundPinMapHitGround;
    [Designer] Audio? soundElementHitPin;

    readonly List<Tween> tweens = [];
    readonly List<AudioHandle> audioHandles = [];
    readonly List<Pin> pins = [];
    readonly List<SpawnManager> spawnManagers = [];
    readonly List<Target> targets = [];
    readonly List<Bomb> bombs = [];
    readonly WaitingBodies bodies = new();

    protected override void WhenCreated()
    {
        // That root slides its whole board away by itself.
        if (levelTemplate.GetComponent<LevelNormal>() != null) isNotTransitionOnWinLevel = true;
        Listen(startLevelEvent, Find);
        Listen(winLevelEvent, HideUponEnding);
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), Show);
        Listen(EventDispatcher.Of(EventDispatcherName.OnHidePinMap), HideWithCallEvent);
    }

    protected override void EachFixedStep() => bodies.HoldHeroes();

    protected override void WhenDestroyed()
    {
        // Stops the pending delays too, so that no later stage starts on a destroyed board.
        CommonUtil.StopAllTweens(tweens);
        CommonUtil.StopAllSound(audioHandles, sfxStopEvent);
    }

    void Find()
    {
        foreach (var part in EditorUtil.GetAllChildren(levelTemplate))
        {
            Collect(part, pins);
            Collect(part, spawnManagers);
            Collect(part, targets);
            Collect(part, bombs);
            bodies.Add(part);
        }
        Hide();
    }

    static void Collect<T>(SceneObject part, List<T> found) where T : EngineComponent
    {
        if (part.GetComponent<T>() is { } piece) found.Add(piece);
    }

    void Hide()
    {
        SetActive(pins, false);
        SetActive(spawnManagers, false);
        SetActive(targets, false);
        SetActive(bombs, false);
        // Without a wall `Show` returns at once and `Land` never comes to call the bodies back, so
        // they are not sent away either.
        if (pinMapWall == null) return;
        bodies.Leave();
        pinMapWall.SetActive(false);
    }

    static void SetActive<T>(List<T> pieces, bool active) where T : EngineComponent
    {
        foreach (var piece in pieces) piece.SceneObject.SetActive(active);
    }

    void Show()
    {
        if (pinMapWall == null) return;
        // Where the wall stands now is where it will land. Placed at height 3, it starts at 23 and
        // falls to 3 within `duration`.
        var place = pinMapWall.Transform.Position;
        pinMapWall.Transform.Position = place + new Vector3(0, DropHeight, 0);
        pinMapWall.SetActive(true);
        Keep(Tween.Position(pinMapWall.Transform, place, duration).OnComplete(() => Land(pinMapWall)));
    }

    void Land(SceneObject wall)
    {
        bodies.CatchHeroes();
        if (isVibratePinMapAfterShowingUp)
        {
            Bounce(wall, soundPinMapHitGround);
            if (ground != null)
                Keep(Tween.Rotation(ground.Transform, new(0, 0, groundVibrateAngleZ),
                    new(vibrateDuration) { Cycles = SwingCycles, CycleMode = CycleMode.Yoyo }));
        }
        // Pins and the delay below start together, so what the pins hold begins to grow just as
        // the pins reach full size. With a `duration` of 0.5 and a `pinTransitionDuration` of 0.3,
        // pins start at 0.5 and pieces at 0.8 seconds.
        foreach (var pin in pins) Grow(pin, (pinTransitionDuration, Ease.Linear));
        Keep(Tween.Delay(pinTransitionDuration, () => ShowPieces(wall)));
    }

    void ShowPieces(SceneObject wall)
    {
        foreach (var spawner in spawnManagers)
        {
            spawner.SceneObject.SetActive(true);
            foreach (var ball in spawner.Transform.Children) Grow(ball, elementTransitionDuration);
        }
        foreach (var target in targets) Grow(target, elementTransitionDuration);
        foreach (var bomb in bombs) Grow(bomb, elementTransitionDuration);
        // The bodies are switched on before their pictures grow, since a picture may be a child of
        // its body. `Grow` sets the scale to zero in the same pass, before a full-sized picture
        // can be drawn.
        bodies.ComeBack();
        foreach (var picture in bodies.Pictures) Grow(picture, elementTransitionDuration);
        Keep(Tween.Delay(timeWaitForElementHitPin, () =>
        {
            if (isVibratePinMapAfterElementShowingUp) Bounce(wall, soundElementHitPin);
        }));
    }

    void Bounce(SceneObject wall, Audio? sound)
    {
        StartRoutine(CommonUtil.VerticalVibrate(wall.Transform, tweens, pinMapWallVibrateAltitude, vibrateDuration,
            delayTimeVibratePinMapAfterShowingUp));
        audioHandles.Add(sfxPlayEvent.Play(sound));
    }

    void HideUponEnding()
    {
        if (!isNotTransitionOnWinLevel) HideWithCallEvent();
    }

    /// Targets stay: the hero may be holding them.
    void HideWithCallEvent()
    {
        if (pinMapWall != null)
            Keep(Tween.PositionY(pinMapWall.Transform, pinMapWall.Transform.Position.Y + DropHeight, duration)
                .OnComplete(() => pinMapWall.SetActive(false)));
        foreach (var pin in pins) Shrink(pin, (pinTransitionDuration, Ease.Linear));
        foreach (var spawner in spawnManagers)
        {
            // A spawner may have been destroyed during play, while the list still holds it.
            if (spawner == null) continue;
            // Switched on so that its balls can be seen to shrink. They share one duration, so the
            // first to finish can switch off the whole spawner without cutting the others short.
            spawner.SceneObject.SetActive(true);
            foreach (var ball in spawner.Transform.Children)
                Shrink(ball, elementTransitionDuration).OnComplete(() => spawner.SceneObject.SetActive(false));
        }
        foreach (var bomb in bombs) Shrink(bomb, elementTransitionDuration);
        foreach (var picture in bodies.Pictures) Shrink(picture, elementTransitionDuration);
    }

    void Grow(EngineComponent piece, TweenOptions how)
    {
        if (piece == null) return;
        var scale = piece.Transform.LocalScale;
        // Zero comes before switching on, so the piece does not flash at full size. The scale read
        // above is the goal, which is why a piece must not be grown again while it is still
        // growing or shrinking.
        piece.Transform.LocalScale = Vector3.Zero;
        piece.SceneObject.SetActive(true);
        Keep(Tween.Scale(piece.Transform, scale, how));
    }

    /// <summary>
    /// A destroyed piece gives an empty tween and adds nothing to the list.
    /// </summary>
    Tween Shrink(EngineComponent piece, TweenOptions how) =>
        piece == null ? default : Keep(Tween.Scale(piece.Transform, Vector3.Zero, how));

    Tween Keep(Tween tween)
    {
        // Handing the tween back lets a caller chain `OnComplete` on one that is already listed
        // for stopping.
        tweens.Add(tween);
        return tween;
    }
}
