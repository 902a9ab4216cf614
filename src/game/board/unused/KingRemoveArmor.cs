/*
 * Runs one timed routine from the start: by default the animation begins at 3.9 seconds, the
 * armour flies at 4.9, and OnFinishTransitionLevel is dispatched at 5.9.
 */
namespace Lavafall;

/// The king throws off his armour before he plays. It begins with the level.
public sealed class KingRemoveArmor : GameComponent
{
    [Designer] float timeDelay = 3.9f;
    [Designer] float timeRemove = 1;
    /// What flies off.
    [Designer] SceneObject armor;
    [Designer] string animRun;
    [Designer] string animRun1;
    [Designer] Vector2 force;

    protected override void OnStarted() => StartRoutine(Undress(Need<KingCharacterState>()));

    IEnumerator Undress(KingCharacterState look)
    {
        yield return Wait.Seconds(timeDelay);
        // animRun follows when animRun1 completes, whatever timeRemove is.
        look.PlayAnim(animRun1, false, () => look.PlayAnim(animRun, true));
        yield return Wait.Seconds(timeRemove);
        Need<KingOutfitModifier>().BuildBaseSkin();
        armor.SetActive(true);
        // The armour must have a RigidBody; without one this throws and the event below is not
        // dispatched.
        armor.GetComponent<RigidBody>()!.Velocity = force;
        yield return Wait.Seconds(1);
        EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel);
    }
}
