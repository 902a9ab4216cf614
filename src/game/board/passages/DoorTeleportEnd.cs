namespace Lavafall;

/// The door at the end of a level: who reaches it has won.
public class DoorTeleportEnd : GameComponent
{
    [Designer] protected SkeletalAnimation skeleton;
    [Designer] string animOpen = "open";
    [Designer] float timeDelayWin = 1;
    [Designer] Audio? soundOpen;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;

    bool isTeleport;

    protected virtual void OnOpened() { }

    protected override void OnTriggerEnter(Collider other)
    {
        if (isTeleport || Layers.Name(other.SceneObject.Layer) != "Player") return;
        isTeleport = true;
        sfxPlayEvent.Play(soundOpen);
        skeleton.AnimationState!.SetAnimation(0, animOpen, false).Completed += _ => OnOpened();
        After(timeDelayWin, winLevelEvent.Raise);
    }
}

/// A festive one, whose lights go on when it is open.
public sealed class DoorTeleportEndNoel : DoorTeleportEnd
{
    [Designer] string animOpen2 = "open-2";

    protected override void OnOpened() => skeleton.AnimationState!.SetAnimation(0, animOpen2, true);
}
