/*
 * Plays the detective's photo, fright and potion reactions, and tells others where his hands and
 * flashlight are. OnCreated hooks OnTriggerEnterEvent to his collision; each touch goes to the
 * rule table first, and only what that leaves may be a potion for Drink. Photo and potion go on
 * through Later, so each delayed step looks at State or IsOver again before it acts.
 * isInLevelNormal is true from OnCreated to OnDestroyed.
 */
namespace Lavafall;

/// The detective. He stands where he is; receptacles hand him what the player lets fall: a flashlight, a camera. Fire and
/// stones kill him.
public class PlayerLevelNormal : Player, IWalkingHero
{
    const float TimeToFlash = 0.5f, TimeToFeelStrength = 1, TimeToShowIt = 3, Swelling = 1.1f, TimeToSwell = 0.2f;

    [Designer] Transform rightHandTransform;
    [Designer] Transform leftHandTransform;
    /// The flashlight shines from the first to the second.
    [Designer] Transform playerFlashLightStart;
    [Designer] Transform playerFlashLightEnd;
    [Designer] Transform rightHandHoldObjectTransform;
    [Designer] CollisionComponent collision;
    [Designer] ScriptableEventNoParam takePhotoEvent;
    [Designer] ScriptableEventNoParam? showNewCluePopupEvent;

    public Transform PlayerFlashLightStart => playerFlashLightStart;
    public Transform PlayerFlashLightEnd => playerFlashLightEnd;

    public Vector3 PositionRightHand() => rightHandTransform.Position;
    public Vector3 PositionLeftHand() => leftHandTransform.Position;
    public Transform LeftHand() => leftHandTransform;
    public Vector3 PositionRightHoldObjectHand() => rightHandHoldObjectTransform.Position;

    public void Rest() => Idle();
    public void Leave() => HurryUp();

    public void TakePhoto()
    {
        if (State == ECharacterState.LOSE) return;
        AnimationController.PlayTakePhoto();
        // The sound and the event come half a second into the animation; if he has lost by then,
        // neither comes.
        Later(TimeToFlash, () =>
        {
            if (State == ECharacterState.LOSE) return;
            MainCharacterSoundController.PlayTakePhoto();
            takePhotoEvent.Raise();
        });
    }

    public void WinWithClue() => AnimationController.PlayWinWithClue();
    public void PushBack() => AnimationController.PlayAnimPushBack();

    public void EncounterBat()
    {
        // A refusal by Begins drops the cry and the animation together.
        if (!Begins(ECharacterState.AFRAID)) return;
        MainCharacterSoundController.PlayOuch();
        AnimationController.PlayAnimScareBat();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        isInLevelNormal.Value = true;
        collision.actionTriggerEnter += OnTriggerEnterEvent;
        Listen(showNewCluePopupEvent, WinWithClue);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        isInLevelNormal.Value = false;
    }

    void OnTriggerEnterEvent(SceneObject obj)
    {
        // Follow runs for every touch; when it returns true the potion isn't looked for, so what a
        // rule has handled isn't drunk here too.
        if (!Rules.Of(Kind.Detective).Follow(this, obj)
            && obj.Layer == BoardLayers.Ball && obj.GetComponentInParent<Ball>() is { Type: EBallType.SupermanPotion } potion)
            Drink(potion);
        InvokeSpawnFxEvent(obj);
    }

    /// Only for show: it protects him from nothing.
    void Drink(Ball potion)
    {
        potion.SceneObject.GetComponentInChildren<PowerUpPotion>()?.PlayFx(PositionCenter().XY());
        potion.SceneObject.SetActive(false);
        Later(TimeToFeelStrength, () =>
        {
            if (IsOver) return;
            IdleSuperman();
            CommonUtil.ScaleUpDown(Transform, tweens, Swelling, TimeToSwell);
            // Counted from the swelling, so the attack animation comes 1 + 3 = 4 seconds after the
            // drink.
            Later(TimeToShowIt, () =>
            {
                if (!IsOver) AnimationController.PlayAttack(null);
            });
        });
    }
}
