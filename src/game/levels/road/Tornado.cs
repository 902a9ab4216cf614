namespace Orvane.LevelSystem;

/// Comes along the road behind the king, after a moment, and kills him when it reaches him.
public sealed class Tornado : GameComponent
{
    [Designer] bool moveRight = true;
    [Designer] float speed;
    [Designer] float durationWait = 1;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] Audio sound;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    AudioHandle? audioHandle;
    bool isMoving, isStopped;

    /// From the first move of the level.
    public float SecondsTo(float x) => durationWait + MathF.Abs(x - Transform.Position.X) / speed;

    protected override void OnStarted()
    {
        audioHandle = sfxPlayEvent.Play(sound);
        Listen(winLevelEvent, loseLevelEvent, StopMove);
        After(durationWait, () => isMoving = !isStopped);
    }

    protected override void FixedTick()
    {
        if (isMoving) Transform.Position += new Vector3((moveRight ? speed : -speed) * DangerTime.Delta, 0, 0);
    }

    protected override void OnDisabled() => StopMove();

    public void StopMove()
    {
        isMoving = false;
        isStopped = true;
        if (audioHandle is { } playing) sfxStopEvent.Raise(playing);
        audioHandle = null;
    }

    protected override void OnContactEnter(Contact contact) => Take(contact.SceneObject);
    protected override void OnTriggerEnter(Collider other) => Take(other.SceneObject);

    void Take(SceneObject victim)
    {
        if (victim.GetComponentInParent<KingCharacter>() is not { } king) return;
        isMoving = false;
        if (king.IsRight() == moveRight) king.Flip();
        king.Lose(ECharacterDieReason.Kill, ELossReason.Storm, SceneObject);
    }
}
