namespace Orvane.SceneFlow;

/// Beside what wins a level without the hero: a fire that goes out, a photo that is taken. What comes of it is seen to its end before
/// the eye goes to him.
public sealed class Finale : GameComponent
{
    [Designer] float seconds = 1.2f;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] Round round;

    protected override void OnEnabled() => Listen(winLevelEvent, () => round.EndOfFinale = Time.Now + seconds);
}
