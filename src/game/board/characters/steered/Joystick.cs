namespace Lavafall;

/// A joystick that comes to the finger in the lower part of the screen, and a button to strike; arrow keys and the space bar
/// do the same. Steers the hero of a course to the left and right, or that of a brawl in all directions.
public class PlayerMovementController : GameComponent
{
    const float ZoneTop = -0.15f, ZoneRightOfBrawl = 0.2f, RestingBottom = 0.1f;
    const float BaseSize = 0.25f, KnobSize = 1.15f, ButtonSize = 0.2f, ButtonAside = 0.45f;
    const float FadeSeconds = 0.2f, SlideSeconds = 0.5f;
    /// How far the knob leans. The base follows a finger that goes further, so that a short way back turns the hero.
    const float Lean = 70;

    [Designer] UIRect canvas;
    [Designer] UIRect joystickContainer;
    /// The knob.
    [Designer] Image joystick;
    [Designer] Button attackButton;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] BoolVariable isInLevelPlatformer;
    /// Who moves less than this does not steer yet.
    [Designer] float newInputThreshold = 10;
    [Designer] bool isLevelEndless;

    Tween fade, slide;
    Vector2 restingPlace;
    /// Where the joystick has come to the finger.
    Vector2? center;
    /// How he steers; zero while he doesn't.
    Vector2 way;
    bool isControlling, isPressOfButton, isKnobShown;

    /// In each frame in which he holds the joystick: which way, how high on the screen, how far.
    public static event Action<EFourDirection, float, float>? controlPlayerEvent;

    /// The same in the endless brawl, where the hero goes up and down, too.
    public static event Action<Vector2>? controlPlayerLevelEndlessEvent;
    public static event Action? stopPlayerMovementEvent;
    public static event Action? playerAttackEvent;

    public static void Steer(EFourDirection direction, float mousePositionY, float strength) =>
        controlPlayerEvent?.Invoke(direction, mousePositionY, strength);

    public static void Steer(Vector2 way) => controlPlayerLevelEndlessEvent?.Invoke(way);
    public static void Stop() => stopPlayerMovementEvent?.Invoke();
    public static void OnAttackButtonPressed() => playerAttackEvent?.Invoke();

    protected override void OnCreated()
    {
        Listen(isInLevelPlatformer, isIn =>
        {
            if (isIn) StartControlPlayer();
            else StopControlPlayer();
        });
        Listen(winLevelEvent, loseLevelEvent, StopControlPlayer);
        attackButton.OnClick.Add(userStartPlayEvent.Raise);
        attackButton.OnClick.Add(OnAttackButtonPressed);
        joystickContainer.SceneObject.SetActive(false);
        attackButton.SceneObject.SetActive(false);
    }

    /// By now the canvas has its size. The hero may have come before.
    protected override void OnStarted()
    {
        var (width, height) = (canvas.Rect.Width, canvas.Rect.Height);
        joystickContainer.SizeDelta = new(BaseSize * width);
        ((UIRect)joystick.Transform).SizeDelta = new(KnobSize * BaseSize * width);
        restingPlace = new(0, (RestingBottom - 0.5f) * height + BaseSize * width / 2);
        var button = (UIRect)attackButton.Transform;
        button.SizeDelta = new(ButtonSize * width);
        button.AnchoredPosition = new((1 - ButtonSize) * width * ButtonAside, restingPlace.Y);
        if (isInLevelPlatformer.Value) StartControlPlayer();
    }

    protected override void OnDestroyed()
    {
        fade.Stop();
        slide.Stop();
    }

    public void StartControlPlayer()
    {
        isControlling = true;
        slide.Stop();
        joystickContainer.AnchoredPosition = restingPlace;
        joystickContainer.SceneObject.SetActive(true);
        attackButton.SceneObject.SetActive(true);
    }

    public void StopControlPlayer()
    {
        if (!isControlling) return;
        isControlling = false;
        StopPlayerMovement();
        attackButton.SceneObject.SetActive(false);
        slide = Tween.AnchoredPosition(joystickContainer, joystickContainer.AnchoredPosition - canvas.Rect.Size / 2, SlideSeconds)
            .OnComplete(() => joystickContainer.SceneObject.SetActive(false));
    }

    protected override void Tick()
    {
        if (!isControlling) return;
        if (Pointer.WentDown) isPressOfButton = Pointer.IsOverInterface;
        if (Keyboard.WentDown(Key.Space)) OnAttackButtonPressed();
        if (Finger() is { } finger) Follow(finger);
        else if (Keys() is var keys && keys != default) Turn(keys * Lean);
        else StopPlayerMovement();
        if (way == default) return;
        if (isLevelEndless) Steer(way);
        else Steer(way.X > 0 ? EFourDirection.Right : EFourDirection.Left, joystickContainer.AnchoredPosition.Y, 1);
    }

    /// On the canvas, when it is in the zone of the joystick.
    Vector2? Finger()
    {
        if (!Pointer.IsHeld || isPressOfButton) return null;
        var size = canvas.Rect.Size;
        var place = (Pointer.Position / new Vector2(Screen.Width, Screen.Height) - new Vector2(0.5f)) * size;
        return place.Y < ZoneTop * size.Y && (!isLevelEndless || place.X < ZoneRightOfBrawl * size.X) ? place : null;
    }

    Vector2 Keys()
    {
        var keys = new Vector2(Held(Key.Right) - Held(Key.Left), isLevelEndless ? Held(Key.Up) - Held(Key.Down) : 0);
        return keys == default ? default : Vector2.Normalize(keys);

        static int Held(Key key) => Keyboard.IsHeld(key) ? 1 : 0;
    }

    /// A finger that rests leads on, to whichever side it has gone.
    void Follow(Vector2 finger)
    {
        ShowKnob(true);
        var from = center ?? finger;
        var lean = finger - from;
        if (lean.Length() > Lean) from = finger - Vector2.Normalize(lean) * Lean;
        center = joystickContainer.AnchoredPosition = from;
        lean = finger - from;
        var isTurn = isLevelEndless ? lean.Length() > newInputThreshold : MathF.Abs(lean.X) > newInputThreshold;
        if (isTurn) Turn(lean);
        else Knob.AnchoredPosition = lean;
    }

    void Turn(Vector2 lean)
    {
        if (way == default) userStartPlayEvent.Raise();
        way = lean;
        Knob.AnchoredPosition = lean;
        ShowKnob(true);
    }

    void StopPlayerMovement()
    {
        if (!isKnobShown) return;
        if (way != default) Stop();
        way = default;
        center = null;
        joystickContainer.AnchoredPosition = restingPlace;
        Knob.AnchoredPosition = default;
        ShowKnob(false);
    }

    UIRect Knob => (UIRect)joystick.Transform;

    void ShowKnob(bool on)
    {
        if (on == isKnobShown) return;
        isKnobShown = on;
        fade.Stop();
        fade = Tween.Alpha(joystick, on ? 1 : 0, FadeSeconds);
    }
}

/// What somebody is doing whom the player steers, or who fights him.
public enum PlayerLevelPlatformerState { Idle, Walk, Climb, SlideDown, Fall, CrawlIdle, Crawl, ATTACK, DIE }
