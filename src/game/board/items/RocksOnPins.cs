namespace Lavafall;

/// The sound of a group of rocks landing on pins: once for each pin.
sealed class RocksOnPins(ScriptableEventAudio sfxPlay, Audio? sound)
{
    readonly HashSet<SceneObject> heard = [];

    internal void Hear(SceneObject hit)
    {
        if (hit.Layer == BoardLayers.Pin && heard.Add(hit) && sound != null) sfxPlay.Raise(sound);
    }
}
