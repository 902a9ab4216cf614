namespace Orvane;

/// Which emitters play the sound that a handle stands for. A clip for which there was no emitter, or whose emitter has
/// ended, leaves an empty place; a sound whose places are all empty is forgotten, so that its handle reaches nothing.
public sealed class SoundEmitterVault
{
    readonly List<AudioHandle> _keys = [];
    readonly List<SoundEmitter?[]> _emitters = [];
    int _nextUniqueKey;

    /// A new handle, under which nothing is kept yet.
    public AudioHandle Get(Audio cue) => new(_nextUniqueKey++, cue);

    public bool Get(AudioHandle key, out SoundEmitter?[] emitters)
    {
        var index = _keys.IndexOf(key);
        emitters = index < 0 ? [] : _emitters[index];
        return index >= 0;
    }

    public IReadOnlyList<SoundEmitter?[]> GetAll() => _emitters;
    internal Audio CueOf(int index) => _keys[index].audio!;

    public AudioHandle Add(Audio cue, SoundEmitter?[] emitters)
    {
        var key = Get(cue);
        Add(key, emitters);
        return key;
    }

    public void Add(AudioHandle key, SoundEmitter?[] emitters)
    {
        _keys.Add(key);
        _emitters.Add(emitters);
    }

    public bool Remove(AudioHandle key) => RemoveAt(_keys.IndexOf(key));

    public bool RemoveAt(int index)
    {
        if (index < 0 || index >= _keys.Count) return false;
        _keys.RemoveAt(index);
        _emitters.RemoveAt(index);
        return true;
    }

    public void RemoveEmitter(SoundEmitter emitter)
    {
        for (var i = _emitters.Count - 1; i >= 0; i--)
        {
            var place = Array.IndexOf(_emitters[i], emitter);
            if (place < 0) continue;
            _emitters[i][place] = null;
            if (Array.TrueForAll(_emitters[i], static one => one is null)) RemoveAt(i);
        }
    }

    public void ClearAll()
    {
        _keys.Clear();
        _emitters.Clear();
        _nextUniqueKey = 0;
    }
}
