namespace Lavafall;

/// A tapping hand on the board.
public class TutorialHand : TappingHand
{
    [Designer] SkeletalAnimation handSkeletonAnimation;
    [Designer] float startDelay;
    [Designer] float restDelayTime = 6;
    /// A touch puts it away.
    [Designer] bool isCheckUpdate = true;

    bool isDelayPeriodOver;

    protected override float RestSeconds => restDelayTime;

    protected override void OnStarted()
    {
        handSkeletonAnimation.Color = Color.White with { A = 0 };
        After(startDelay, () =>
        {
            isDelayPeriodOver = true;
            Begin();
        });
    }

    protected override void Tick()
    {
        if (isCheckUpdate && isDelayPeriodOver && Pointer.WentDown) Dismiss();
    }

    protected override void Tap() => handSkeletonAnimation.PlayAnimation("animation").Forget();
    protected override Tween FadeTo(float alpha) => Tween.Alpha(handSkeletonAnimation, alpha, FadeSeconds);
}

/// Also nudges the pin that has to be pulled, and is gone as soon as that happens.
public sealed class TutorialHandLevel1 : TutorialHand
{
    const int Nudges = 3;

    [Designer] PinNormal pin;
    [Designer] float timeMovePin = 0.1f;
    [Designer] float timeDelay = 0.3f;
    /// How far it gives way, to the left.
    [Designer] float nextPosPin = 0.3f;

    Sequence? nudge;
    Vector3 place;

    protected override void OnCreated()
    {
        base.OnCreated();
        pin.ActionClick += CheckWhenClick;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        pin.ActionClick -= CheckWhenClick;
        LetGo();
    }

    public void CheckWhenClick(PinNormal pin)
    {
        LetGo();
        SceneObject.SetActive(false);
    }

    protected override void BeginTaps()
    {
        place = pin.Transform.Position;
        nudge = Sequence.Create().ChainDelay(timeDelay);
        for (var time = 0; time < Nudges; time++)
            nudge.Chain(Tween.Position(pin.Transform, place - new Vector3(nextPosPin, 0, 0), timeMovePin))
                .Chain(Tween.Position(pin.Transform, place, timeMovePin)).ChainDelay(timeDelay);
    }

    /// The pin is back in its place, also in the middle of a nudge.
    void LetGo()
    {
        if (nudge == null || pin == null) return;
        nudge.Stop();
        pin.Transform.Position = place;
        nudge = null;
    }
}

/// A tapping hand of the interface.
public abstract class InterfaceHand : TappingHand
{
    [Designer] SkeletalGraphic handSkeletonGraphic;

    protected override float RestSeconds => 3;

    protected override void OnStarted() => handSkeletonGraphic.Color = Color.White with { A = 0 };

    protected override void Tap()
    {
        handSkeletonGraphic.GetSkeleton();
        handSkeletonGraphic.AnimationState!.SetAnimation(0, "animation", false);
    }

    protected override Tween FadeTo(float alpha) => Tween.Alpha(handSkeletonGraphic, alpha, FadeSeconds);
}

/// For the first levels only.
public sealed class TutorialHandUI : InterfaceHand
{
    [Designer] IntVariable currentLevelIndex;
    /// The last level that shows it.
    [Designer] int levelThreshold;
    [Designer] float delayShowTutorialTime;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (levelThreshold < currentLevelIndex.Value) Dispose();
        else After(delayShowTutorialTime, Begin);
    }

    protected override void Tick()
    {
        if (Pointer.WentDown) Dismiss();
    }
}

/// Shows the button to strike when the first enemy comes, until the player has struck.
public sealed class StrikeHand : InterfaceHand
{
    [Designer] PlayerRuntimeSetSO playerRuntime;
    [Designer] LayerMask enemyLayer;
    [Designer] float distance = 8;

    readonly List<Collider> near = [];
    bool hasBegun;

    protected override void OnCreated()
    {
        base.OnCreated();
        PlayerMovementController.playerAttackEvent += Dismiss;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerMovementController.playerAttackEvent -= Dismiss;
    }

    protected override void Tick()
    {
        if (hasBegun || playerRuntime.Hero.Alive() is not { } hero
            || Physics.OverlapCircle(hero.Position2D, distance, enemyLayer, near) == 0) return;
        hasBegun = true;
        Begin();
    }
}

/// A hand that others show and hide.
public sealed class TutorialHandLevelPickItem : GameComponent
{
    const float SecondsToCome = 0.4f, SecondsToGo = 0.15f;

    [Designer] SkeletalAnimation handSkeletonAnimation;

    Tween fade;
    bool isDisableTutorial;

    public void FadeIn() => Fade(0, 1, SecondsToCome);
    public void FadeOut() => Fade(1, 0, SecondsToGo);
    public void BecomeTransparent() => SetAlpha(0);

    /// It stays as it is from now on.
    public void DisableTutorial() => isDisableTutorial = true;

    protected override void OnDestroyed() => fade.Stop();

    void Fade(float from, float to, float seconds)
    {
        if (isDisableTutorial) return;
        fade.Stop();
        SetAlpha(from);
        fade = Tween.Alpha(handSkeletonAnimation, to, seconds);
    }

    void SetAlpha(float alpha) => handSkeletonAnimation.Color = Color.White with { A = alpha };
}
