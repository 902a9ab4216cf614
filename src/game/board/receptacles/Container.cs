namespace Lavafall;

/// Takes the items of one kind that fall into it: each flies to its centre, is collected, and then means something to
/// the kind of receptacle. It vanishes with a lost level, and with it whatever it was still waiting for.
public abstract class Container : GameComponent
{
    [Designer] protected EBallType ballType;
    /// Where the items come to rest, give or take `range`.
    [Designer] Transform center;
    [Designer] float range = 0.1f;
    /// Tells what comes in. Without it nothing does.
    [Designer] CollisionComponent? collisionCheck;
    /// What follows from a full receptacle: the level is won, or a scene goes on.
    [Designer] ScriptableEventNoParam? containerCompleteEvent;
    [Designer] protected ScriptableEventNoParam? loseLevelEvent;
    /// For each item that arrives.
    [Designer] ParticleSystem? fxTake;
    [Designer] Audio? soundTake;
    [Designer] protected ScriptableEventAudio sfxPlayEvent;

    /// A key is seen on its way and while it turns, or it would vanish behind a wall or a barred gate.
    const int BeforeTheWalls = 53;

    int taken;

    /// Something is in it, or on its way to its place.
    protected bool HasTaken => taken > 0;

    /// What has come to it wins the level, as soon as that has been seen.
    internal virtual bool IsWinning => false;

    /// What comes after so many falls past.
    protected virtual int Room => int.MaxValue;

    protected virtual void OnTriggerEnterCheck(SceneObject obj)
    {
        if (taken >= Room || obj.Layer != BoardLayers.Ball || obj.GetComponentInParent<Ball>() is not { } ball) return;
        if (ball.Type != ballType || ball.IsThroughCheckBox) return;
        ball.IsThroughCheckBox = true;
        taken++;
        if (ballType == EBallType.Key) ball.UpdateLayerModel(BeforeTheWalls);
        Fetch(ball, center.Position + BoardChance.InsideSphere() * range, () =>
        {
            ball.BallComplete();
            ball.Rig.Velocity = default;
            fxTake.Alive()?.Play();
            sfxPlayEvent.Play(soundTake);
            OnCompleteMoveBall(ball);
        });
    }

    protected virtual void Fetch(Ball ball, Vector3 place, Action then) => ball.MoveToTarget(place, then);

    /// An item has arrived. Its body still moves by the rules of physics.
    protected virtual void OnCompleteMoveBall(Ball ball) { }

    protected void Complete() => containerCompleteEvent.Alive()?.Raise();

    protected override void OnCreated()
    {
        if (collisionCheck != null) collisionCheck.actionTriggerEnter += OnTriggerEnterCheck;
        Listen(loseLevelEvent, OnLevelLose);
    }

    protected virtual void OnLevelLose() => SceneObject.SetActive(false);
}
