namespace Lavafall.Engine.Animation;

/// Sound on the stage of a film that has to keep in step with it.
public interface ISoundtrack
{
    void PlayFrom(float seconds);
    void Pause();
    bool Muted { get; set; }
}
