namespace Lavafall;

// Doors that open when the clip or the receptacle of their level says so.

public sealed class OpenDoorLevel1 : GameComponent
{
    const float SecondsToClose = 0.1f;

    [Designer] string animOpen;
    [Designer] SkeletalAnimation door;

    public void OpenDoor() => door.Play(animOpen);
    public void CloseDoor() => door.AnimationState?.SetEmptyAnimation(0, SecondsToClose);
}

/// The key has been found.
public sealed class PlayAnimDoorWhenCollectKey : GameComponent
{
    [Designer] SkeletalAnimation ske;
    [Designer] string animOpen;

    public void PlayOpen() => ske.Play(animOpen);
}
