namespace Lavafall.Trials;

/// Plays a sound from a pool of sources.
public class SoundFxSpawner : ObjectPoolingWithOneType<AudioSource>
{
    public void SpawnSound() => GetComponentFromPool().Play();
}
