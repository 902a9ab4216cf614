namespace Lavafall;

/// Treasure that shines: the balls of a group twinkle in turn, and clink when they fall on something.
public sealed class Glitter : GameComponent
{
    const float HardHit = 3.5f;
    const float SecondsBetweenClinks = 0.09f;

    [Designer] ParticleSystem star;
    [Designer] float secondsBetweenStars = 0.16f;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundClink;
    [Designer] Round round;

    List<Ball> balls = [];
    float nextStar, nextClink;
    int turn;
    Settling settling;

    protected override void OnStarted()
    {
        settling.Begin();
        balls = SceneObject.GetComponentsInChildren<Ball>();
        foreach (var ball in balls)
            if (ball.Collision is { } contacts) contacts.actionCollisionEnter2D += Clink;
    }

    protected override void Tick()
    {
        if (Time.Now < nextStar || balls.Count == 0) return;
        nextStar = Time.Now + secondsBetweenStars;
        turn += balls.Count * 5 / 8 + 1;                 // far from the last one
        var ball = balls[turn % balls.Count];
        if (ball == null || !ball.SceneObject.ActiveInHierarchy) return;
        star.Transform.Position = ball.Transform.Position;
        star.Emit(1);
    }

    /// Not when the board is cleared away, and everything on it rattles.
    void Clink(Contact hit)
    {
        if (round.IsLost || !settling.IsOver || Time.Now < nextClink
            || hit.RelativeVelocity.LengthSquared() < HardHit * HardHit) return;
        nextClink = Time.Now + SecondsBetweenClinks;
        sfxPlayEvent.Raise(soundClink);
    }
}
