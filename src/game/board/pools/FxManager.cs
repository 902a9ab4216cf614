namespace Lavafall;

/// Shows that somebody has touched an element of one kind: an effect from a small ring, and now and then a sound. Its
/// copies are made one by one after it wakes, to cost no frame; it listens when all are there.
public sealed class FxManager : GameComponent
{
    const float SecondsBetweenCopies = 0.05f;

    [Designer] ParticleSystem fxTemplate;
    [Designer] public ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio sound;
    [Designer] EBallType fxType;
    [Designer] int poolSize;

    ParticleSystem[] effects;
    string kind;
    int next;

    /// `ballType` is the name of an element, as its tag.
    public void SpawnFx(Vector3 position, string ballType)
    {
        if (ballType != kind) return;
        var effect = effects[next];
        next = (next + 1) % effects.Length;
        effect.Transform.Position = position with { Z = effect.Transform.Position.Z };
        effect.SceneObject.SetActive(true);
        effect.Play();
        if (Dice.Aside(0, 100) <= 1) sfxPlayEvent.Raise(sound);
    }

    protected override void OnCreated()
    {
        kind = fxType.ToString();
        StartRoutine(Prepare());
    }

    protected override void OnDisabled() => Leavings.Splashes -= SpawnFx;

    IEnumerator Prepare()
    {
        effects = new ParticleSystem[poolSize];
        for (var i = 0; i < poolSize; i++)
        {
            var copy = fxTemplate.SceneObject.Copy(Transform);
            copy.SetActive(false);
            effects[i] = copy.GetComponent<ParticleSystem>()!;
            yield return Wait.Seconds(SecondsBetweenCopies);
        }
        Leavings.Splashes += SpawnFx;
    }
}
