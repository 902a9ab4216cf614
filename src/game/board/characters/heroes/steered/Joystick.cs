namespace Lavafall;

/// A joystick that comes to the finger in the lower part of the screen, and a button to strike. Steers the hero of a course
/// to the left and right, or that of a brawl in all directions.
public class PlayerMovementController : GameComponent
{
    const float ZoneTop = -0.15f, ZoneRightOfBrawl = 0.2f, RestingBottom = 0.1f;
    const float BaseSize = 0.25f, KnobSize = 1.15f, ButtonSize = 0.2f, ButtonAside = 0.45f;
    const float FadeSeconds = 0.2f, SlideSeconds = 0.5f;

    [Designer] UIRect canvas;
    [Designer] UIRect joystickContainer;
    /// The knob.
    [Designer] Image joystick;
    [Designer] Button attackButton;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] BoolVariable isInLevelPlatformer;
    /// Who moves less than this does not steer yet.
    [Designer] float newInputThreshold = 10;
    [Designer] bool isLevelEndless;

    Tween fade, slide;
    Vector2 restingPlace, drag;
    Vector2? firstTouch;
    float lastX;
    EFourDirection direction;
    bool isControlling, isRotating, isPressOfButton;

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
        Listen(winLevelEvent, StopControlPlayer);
        Listen(loseLevelEvent, StopControlPlayer);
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
        var size = canvas.Rect.Size;
        var place = (Pointer.Position / new Vector2(Screen.Width, Screen.Height) - new Vector2(0.5f)) * size;
        if (Pointer.IsHeld && !isPressOfButton && place.Y < ZoneTop * size.Y
            && (!isLevelEndless || place.X < ZoneRightOfBrawl * size.X)) Follow(place);
        else if (firstTouch != null) Release();
    }

    void Follow(Vector2 place)
    {
        if (!isRotating)
        {
            if (firstTouch == null) Fade(1);
            firstTouch ??= place;
            joystickContainer.AnchoredPosition = place;
            if (Math.Abs(place.X - firstTouch.Value.X) <= newInputThreshold) return;
            isRotating = true;
            userStartPlayEvent.Raise();
            drag = place;
            direction = place.X > firstTouch.Value.X ? EFourDirection.Right : EFourDirection.Left;
        }
        else if (!isLevelEndless)
        {
            // A swipe turns him at once; a finger that rests leads him to its side.
            var swipe = place.X > lastX ? EFourDirection.Right : EFourDirection.Left;
            if (swipe != direction)
                direction = place.X > joystickContainer.AnchoredPosition.X ? EFourDirection.Right : EFourDirection.Left;
        }
        lastX = place.X;
        if (isLevelEndless)
        {
            var way = place - joystickContainer.AnchoredPosition;
            if (way != default) Steer(way);
            return;
        }
        joystick.Transform.LocalEulerAngles = new(0, 0, direction == EFourDirection.Right ? -90 : 90);
        Steer(direction, drag.Y, 1);
    }

    void Release()
    {
        StopPlayerMovement();
        joystickContainer.AnchoredPosition = restingPlace;
    }

    void StopPlayerMovement()
    {
        if (isRotating) Stop();
        isRotating = false;
        if (firstTouch != null) Fade(0);
        firstTouch = null;
    }

    void Fade(float alpha)
    {
        fade.Stop();
        fade = Tween.Alpha(joystick, alpha, FadeSeconds);
    }
}

/// What somebody is doing whom the player steers, or who fights him.
public enum PlayerLevelPlatformerState { Idle, Walk, Climb, SlideDown, Fall, CrawlIdle, Crawl, ATTACK, DIE }
