namespace Orvane.SceneFlow;

/// The horse on the kingdom's map. The first time it simply stands there; later it rides on to a new village.
public class VillageHorseFlag : GameComponent
{
    /// In the map's units a second.
    const float Speed = 260;

    [Designer] SkeletalGraphic horse;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] Audio soundSteps;

    bool hasStood;
    Tween ride;
    AudioHandle steps;

    public bool IsRiding => ride.IsAlive;

    public void SetupPosition(Vector3 position)
    {
        var from = Transform.LocalPosition;
        Transform.Position = position;
        var to = Transform.LocalPosition;
        if (hasStood && to != from) Ride(from, to);
        hasStood = true;
    }

    void Ride(Vector3 from, Vector3 to)
    {
        ride.Stop();
        Transform.LocalPosition = from;
        var size = horse.Transform.LocalScale;
        horse.Transform.LocalScale = size with { X = MathF.CopySign(size.X, to.X - from.X) };
        horse.Play("walk", loop: true);
        steps = sfxPlayEvent.Play(soundSteps);
        ride = Tween.LocalPosition(Transform, to, new((to - from).Length() / Speed) { Ease = Ease.InOutSine })
            .OnComplete(Arrive);
    }

    void Arrive()
    {
        horse.Play("idle", loop: true);
        sfxStopEvent.Raise(steps);
    }

    /// Who leaves the map meanwhile finds the horse at its goal.
    protected override void OnDisabled()
    {
        if (IsRiding) ride.Complete();
    }
}
