using Lavafall.Engine.Particles;
using Orvane.Apex.Serialization.Collections.Generic;

namespace Orvane.Component;

/// Sits on each effect of flying coins. Every coin that arrives adds its share to the counter; after the last effect
/// the counter is drawn anew from what the player really has.
public class VfxParticleCollision : GameComponent
{
    /// Adds to the number that the counter shows.
    [Designer] ScriptableEventInt updateCoinWithValueEvent;

    /// Redraws the counter from the stored total.
    [Designer] ScriptableEventNoParam updateCoinEvent;
    [Designer] SceneObjectRuntimeSetSO vfxMagnetCollection;
    [Designer] ScriptableEventSceneObject returnPoolEvent;
    [Designer] public readonly ParticleSystem PS;

    /// From an amount on, this many coins fly.
    [Designer] IntDictionary numberParticleMap;
    [Designer] bool enabledSound;
    [Designer] Audio? audioCollision;
    [Designer] ScriptableEventAudio? audioPlayEvent;

    int _segmentValue;

    /// It has handed itself back, or has never flown.
    bool _flag = true;

    public void Init(int value)
    {
        _flag = false;
        PS.MaxParticles = CountFor(value);
        _segmentValue = PS.MaxParticles == 0 ? 0 : value / PS.MaxParticles;
    }

    /// The count of the highest threshold that the amount reaches; for less than all of them, that of the highest.
    int CountFor(int value)
    {
        int? reached = null, highest = null;
        foreach (var (threshold, _) in numberParticleMap)
        {
            if (threshold <= value && !(threshold < reached)) reached = threshold;
            if (!(threshold < highest)) highest = threshold;
        }
        return numberParticleMap[reached ?? highest!.Value];
    }

    /// Ends the effect, whether its coins have arrived or not.
    internal void HandBack()
    {
        if (_flag) return;
        _flag = true;
        PS.ExternalForces.RemoveAllInfluences();
        PS.ExternalForces.Enabled = false;
        returnPoolEvent.Raise(SceneObject);
        if (vfxMagnetCollection.Items.Count == 0) updateCoinEvent.Raise();
    }

    protected override void OnEnabled() => PS.ParticleHit += WhenCoinArrives;
    protected override void OnDisabled()
    {
        PS.ParticleHit -= WhenCoinArrives;
        HandBack();                           // the screen on which it flew may have closed
    }

    protected override void Tick()
    {
        if (PS.ParticleCount == 0) HandBack();
    }

    void WhenCoinArrives()
    {
        updateCoinWithValueEvent.Raise(_segmentValue);
        if (enabledSound) audioPlayEvent?.Raise(audioCollision!);
    }
}
