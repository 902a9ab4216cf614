/*
 * Two picks in a row, driven by `step`. A tap on a glow leads through `Select`, which advances the
 * step, slides the board in and lets the item jump onto it. From there the controller waits until
 * `HideFlashlightPinMapAndNextStep` is called, which offers the battery and moves the step on once
 * the first board is out. `roadMemory` carries the progress into a later try, which then starts at
 * the battery. Guide texts go out through static events, and running tweens are gathered in
 * `tweens` so that destruction can stop them.
 */
namespace Lavafall;

/// The flashlight and its battery lie about in the dark. The player taps the one that glows: it jumps onto a board of its
/// own, which slides in. When the flashlight has come through, it is the battery's turn, and who fails with that begins anew there.
public sealed class ChooseLevel4Controller : GameComponent
{
    const float SecondsToJump = 0.65f, JumpSeconds = 0.5f, HalfTurn = 179;
    const float Swelling = 1.2f, SwellSeconds = 0.2f, ShakeAngle = 2, ShakeSeconds = 0.05f;
    const float SecondsIn = 0.8f, SecondsOut = 1.2f;

    [Designer] SceneObject flashlight;
    [Designer] SceneObject battery;
    /// Where a tap reaches them.
    [Designer] Renderer flashlightSprite;
    [Designer] Renderer batterySprite;
    [Designer] Collider flashlightCollider;
    [Designer] Collider batteryCollider;
    [Designer] Container batteryContainer;
    [Designer] Transform flashlightPinMap;
    [Designer] Transform batteryPinMap;
    [Designer] Transform flashlightPositionAtPinMap;
    [Designer] Transform batteryPositionAtPinMap;
    [Designer] bool isDisableTutorial;
    [Designer] TutorialHandLevelPickItem tutorialHand;
    [Designer] GlowToTap flashlightGlow;
    [Designer] GlowToTap batteryGlow;
    [Designer] ScriptableEventBool switchFlashlightEvent;
    [Designer] BoolVariable isLevelTransition;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundClickItem;
    [Designer] Audio soundItemHitPinMap;
    [Designer] Vector2 offsetTutorialHandAndFlashlight;
    /// Of the flashlight and of the battery, on their boards.
    [Designer] float[] itemEndScales = [1, 1];
    /// <summary>
    /// Indexed by `Choice.Index` like the scales, so both lists need an entry for 0, the
    /// flashlight, and 1, the battery.
    /// </summary>
    [Designer] float[] delayTimePlayVibrationWhenItemHitPinMap = [0, 0];
    [Designer] ScriptableTrackingNoParam? completePhase1Level4Tracking;
    [Designer] RoadMemory roadMemory;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventNoParam showWinPopupEvent;

    readonly List<Tween> tweens = [];
    readonly BoardSlide slide = new();
    Step step;

    /// It glows already while the board of the flashlight still leaves. Who taps it then has tapped it.
    bool isBatteryTapped;

    /// A thing to tap, its number in the lists, and where it goes.
    readonly record struct Choice(int Index, SceneObject Item, Collider Collider, Transform PinMap, Transform Place);

    /// <summary>
    /// The order counts, since `NextStep` just adds one. `PlayFlashlight` lasts from the tap on the
    /// flashlight until its board has slid out.
    /// </summary>
    enum Step { TapFlashlight, PlayFlashlight, TapBattery, Done }

    /// With the number of the text.
    public static event Action<int>? showGuideText;
    public static event Action? hideGuideText;

    protected override void OnCreated()
    {
        // This event is static and outlives the level, so `OnDestroyed` has to take the handler
        // off again.
        LevelTransition.levelTransitionCompletedEvent += OnLevelTransitionCompleted;
        flashlightGlow.Tapped += OnFlashlightSelected;
        batteryGlow.Tapped += OnBatteryTapped;
        batteryContainer.SceneObject.SetActive(false);
        tutorialHand.SceneObject.SetActive(false);
        if (isDisableTutorial) tutorialHand.DisableTutorial();
        // A win forgets the progress, so the level starts with the flashlight when it is played
        // again.
        Listen(showWinPopupEvent, () => roadMemory.Board = 0);
    }

    protected override void OnStarted()
    {
        batteryGlow.SceneObject.SetActive(false);
        // An earlier try got through the first board. The flashlight is put where it was then, at
        // the scale its jump would have given it, and the battery waits for the end of the
        // transition.
        if (roadMemory.BoardIn(currentLevelIndex.Value) > 0)
        {
            step = Step.TapBattery;
            flashlight.Transform.Position = roadMemory.Place;
            flashlight.Transform.LocalScale = new(itemEndScales[0]);
            flashlightGlow.SceneObject.SetActive(false);
        }
        else
        {
            flashlightGlow.Begin(flashlightSprite);
            // Without a running transition taps count at once; otherwise
            // `SetIsLevelTranstionCompleted` lets them in later.
            flashlightGlow.IsLeft = !isLevelTransition.Value;
        }
        flashlightPinMap.SceneObject.SetActive(false);
        batteryPinMap.SceneObject.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        LevelTransition.levelTransitionCompletedEvent -= OnLevelTransitionCompleted;
        CommonUtil.StopAllTweens(tweens);
    }

    public void OnLevelTransitionCompleted()
    {
        if (step == Step.TapBattery)
        {
            OfferBattery();
            return;
        }
        ShowTutorialHand(flashlight);
        showGuideText?.Invoke(0);
        SetIsLevelTranstionCompleted();
    }

    /// The flashlight has come through its board.
    public void HideFlashlightPinMapAndNextStep()
    {
        (roadMemory.Level, roadMemory.Board, roadMemory.Place) = (currentLevelIndex.Value, 1, flashlight.Transform.Position);
        // The step moves on only when the board is out, while the battery is offered right away. A
        // tap in these 1.2 seconds is therefore kept in `isBatteryTapped`, and `NextStep` acts on
        // it.
        tweens.Add(slide.Out(flashlightPinMap, SecondsOut, NextStep));
        OfferBattery();
        completePhase1Level4Tracking.Alive()?.Track();
    }

    public void NextStep()
    {
        step++;
        // This calls `Select`, which calls `NextStep` again. It ends there, because the step is
        // `Done` by then.
        if (step == Step.TapBattery && isBatteryTapped) OnBatterySelected();
    }

    /// <summary>
    /// With `|=` a glow that is open stays open, and one that has already been tapped is not opened
    /// a second time, since the step has moved on.
    /// </summary>
    public void SetIsLevelTranstionCompleted() => flashlightGlow.IsLeft |= step == Step.TapFlashlight;
    public void SwitchFlashlight() => switchFlashlightEvent.Raise(true);

    void OfferBattery()
    {
        batteryGlow.Begin(batterySprite);
        batteryGlow.IsLeft = true;
        ShowTutorialHand(battery);
        showGuideText?.Invoke(1);
    }

    void OnFlashlightSelected()
    {
        Answer(flashlight);
        Select(new(0, flashlight, flashlightCollider, flashlightPinMap, flashlightPositionAtPinMap));
    }

    void OnBatteryTapped()
    {
        isBatteryTapped = true;
        Answer(battery);
        // During `PlayFlashlight` the tap gets its swelling and sound, but the battery stays put
        // until the first board has gone.
        if (step == Step.TapBattery) OnBatterySelected();
    }

    void OnBatterySelected() =>
        Select(new(1, battery, batteryCollider, batteryPinMap, batteryPositionAtPinMap),
            () => batteryContainer.SceneObject.SetActive(true));

    /// To a tap, at once.
    void Answer(SceneObject item)
    {
        CommonUtil.ScaleUpDown(item.Transform, tweens, Swelling, SwellSeconds);
        sfxPlayEvent.Raise(soundClickItem);
        tutorialHand.FadeOut();
        hideGuideText?.Invoke();
    }

    void Select(Choice choice, Action? landed = null)
    {
        var (index, item, collider, pinMap, place) = choice;
        // The step leaves the tapping stage before anything moves, so a transition that completes
        // now can't open the flashlight's glow again.
        NextStep();
        tweens.Add(slide.In(pinMap, SecondsIn));
        // The jump starts after 0.65 seconds, while the board still has 0.15 of its 0.8 seconds to
        // slide.
        tweens.Add(Tween.Delay(SecondsToJump, () =>
        {
            // The collider is off for the flight and comes back on landing. Turn, scale and move
            // run side by side; the end of the move triggers the shake, the sound and `landed`.
            collider.Enabled = false;
            var turned = item.Transform.EulerAngles + new Vector3(0, 0, HalfTurn);
            CommonUtil.Rotate(item.Transform, turned, tweens, JumpSeconds);
            tweens.Add(Tween.Scale(item.Transform, itemEndScales[index], JumpSeconds));
            CommonUtil.MoveTo(item.Transform, place.Position, item.GetComponent<RigidBody>()!, tweens, () =>
            {
                collider.Enabled = true;
                CommonUtil.RotateVibration(pinMap, tweens, ShakeAngle, ShakeSeconds,
                    delayTimePlayVibrationWhenItemHitPinMap[index]);
                sfxPlayEvent.Raise(soundItemHitPinMap);
                landed?.Invoke();
            });
        }));
    }

    void ShowTutorialHand(SceneObject item)
    {
        if (isDisableTutorial) return;
        // The one offset serves the battery as well.
        tutorialHand.Transform.Position = item.Transform.Position + new Vector3(offsetTutorialHandAndFlashlight, 0);
        tutorialHand.SceneObject.SetActive(true);
        tutorialHand.FadeIn();
    }
}
