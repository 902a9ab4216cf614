namespace Orvane;

/// Plays its object's sound when something with the right tag comes into its area.
public class AudioOnTriggerEnter : CacheGameComponent<AudioComponent>
{
    [Designer] string tagDetect;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.Tag == tagDetect) component.Play();
    }
}
