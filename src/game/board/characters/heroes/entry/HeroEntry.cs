namespace Lavafall;

/// Brings a hero to his place on a board without a king, with the camera, and tells everybody that play begins. He walks
/// in from place to place, or runs on the spot while the land passes by, or stands there already.
public sealed class HeroEntry : GameComponent
{
    const float NearSize = 6, FarSize = Camera.RestingSize;

    /// He walks in.
    [Designer] bool isTransition;
    [Designer] List<NoteTransition> listVectorMove = [];
    [Designer] bool isLevelUsingParallax;
    [Designer] Transform center;
    /// The first frames of a level are slow; he waits them out.
    [Designer] FloatConstant delayTimeBeforeLevelForAntiLag;
    /// No pin can be pulled while he walks.
    [Designer] BoolVariable isLevelTransition;
    [Designer] PlayerRuntimeSetSO playerRuntime;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam playerReachedPinMapEvent;
    [Designer] ScriptableEventNoParam hideUIGameplayEvent;
    [Designer] ScriptableEventNoParam showUIGameplayEvent;

    IWalkingHero hero;
    Tween walk, approach, widening;
    bool isWalking;

    public Action? HasStarted;
    public Action? HasArrived;

    /// Seconds from the first place to the last.
    public float TotalTimeMoveBeforeLevel
    {
        get
        {
            var total = 0f;
            foreach (var place in listVectorMove) total += place.timeMove;
            return total;
        }
    }

    protected override void OnCreated()
    {
        hero = Need<IWalkingHero>();
        Listen(startLevelEvent, Begin);
    }

    protected override void OnStarted()
    {
        isLevelTransition.Value = isTransition;
        if (playerRuntime.KingCharacter.IsMissing()) playerRuntime.Hero = center;
    }

    /// A new try finds pins and buttons as they were.
    protected override void OnDestroyed()
    {
        playerRuntime.Forget(center);
        walk.Stop();
        approach.Stop();
        widening.Stop();
        if (isWalking) GiveBack();
    }

    void Begin() => After(delayTimeBeforeLevelForAntiLag.Value, () =>
    {
        HasStarted?.Invoke();
        if (!isTransition)
        {
            Arrive();
            return;
        }
        isWalking = true;
        hideUIGameplayEvent.Raise();
        if (isLevelUsingParallax)
        {
            hero.Run();
            After(TotalTimeMoveBeforeLevel, Arrive);
        }
        else WalkIn();
    });

    void WalkIn()
    {
        listVectorMove.Add(new() { positionMove = Transform.Position });
        Transform.Position = listVectorMove[0].positionMove;
        var body = GetComponent<RigidBody>();
        if (body != null) body.Simulated = false;            // there may be no floor yet, and walls in the way
        Go(listVectorMove[0].isSlide);
        var way = Sequence.Create();
        var duration = EntryWalk.Follow(way, Transform, listVectorMove, Go);
        walk = way.OnComplete(() =>
        {
            if (body != null) body.Simulated = true;
            Arrive();
        });
        if (Camera.Main is { } camera) ComeAlong(camera, duration);
    }

    void Go(bool isSlide)
    {
        if (isSlide) hero.Slide();
        else hero.Run();
    }

    void ComeAlong(Camera camera, float duration)
    {
        var eye = camera.Transform;
        var rest = eye.Position;
        eye.Position = rest with { X = Transform.Position.X, Y = Transform.Position.Y - 1 };
        approach = Tween.Position(eye, rest, (duration, Ease.Linear));
        camera.Size = NearSize;
        widening = Tween.CameraSize(camera, FarSize, (duration, Ease.Linear));
    }

    void Arrive()
    {
        if (hero.State != ECharacterState.LOSE) hero.Rest();
        if (isWalking) GiveBack();
        playerReachedPinMapEvent.Raise();
        HasArrived?.Invoke();
        if (playerRuntime.KingCharacter.IsMissing()) EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel);
    }

    void GiveBack()
    {
        isWalking = false;
        isLevelTransition.Value = false;
        showUIGameplayEvent.Raise();
    }
}

/// The way of a hero from place to place.
static class EntryWalk
{
    const float StepThatIsClimbed = 0.2f;

    /// Adds it to the sequence, and returns how long it takes. `go` tells at each place whether he slides from there.
    internal static float Follow(Sequence way, Transform hero, List<NoteTransition> places, Action<bool> go)
    {
        var duration = 0f;
        var height = hero.Position.Y;
        for (var i = 1; i < places.Count; i++)
        {
            var (time, next) = (places[i - 1].timeMove, places[i]);
            var to = next.positionMove;
            way.Chain(Math.Abs(to.Y - height) > StepThatIsClimbed
                ? Tween.Position(hero, to, (time, Ease.Linear))
                : Tween.PositionX(hero, to.X, (time, Ease.Linear)));
            way.ChainCallback(() => go(next.isSlide));
            duration += time;
        }
        return duration;
    }
}
