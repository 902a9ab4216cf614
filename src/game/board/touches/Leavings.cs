namespace Lavafall;

/// Makes what touches leave behind: pieces of rock and ice, steam, flames, frost and hisses. The pools of a board offer theirs; of
/// several the last one counts.
static class Leavings
{
    const int HissesInHundred = 5;

    internal static event CustomDelegate.GetTransformAction? Rocks, IcePieces;
    internal static event CustomDelegate.GetParticleSystemAction? Puffs, Smokes, Flames, Frosts;

    /// On somebody, or where a blast has broken something: with the name of the element.
    internal static event Action<Vector3, string>? Splashes;

    /// False when it is nothing that splashes.
    internal static bool Splash(SceneObject thing)
    {
        if (thing.Tag is not ("Water" or "Fire" or "Rock" or "Ship")) return false;
        Splash(thing.Transform.Position, thing.Tag);
        return true;
    }

    internal static void Splash(Vector3 place, string element) => Splashes?.Invoke(place, element);

    internal static void Puff(Vector3 place) => Show(Puffs?.Invoke(), place);

    /// A drop of lava goes out where it is dry.
    internal static void Smoke(Vector3 place) => Show(Smokes?.Invoke(), place);

    /// Something dry burns: it doesn't steam.
    internal static void Flame(Vector3 place) => Show(Flames?.Invoke(), place);

    static void Show(ParticleSystem? effect, Vector3 place)
    {
        if (effect == null) return;
        effect.SceneObject.SetActive(true);
        effect.Transform.Position = place;
        effect.Play();
    }

    internal static void Leave(Rule rule, Vector3 place, float chance)
    {
        if (rule.Traces == Traces.Sometimes && !BoardChance.Passes(chance)
            || rule.Traces == Traces.SometimesOrEqual && !BoardChance.PassesOrMeets(chance)) return;
        if (rule.Leaves != Kind.Nothing)
        {
            var piece = (rule.Leaves == Kind.Rock ? Rocks : IcePieces)?.Invoke();
            if (piece == null && rule.ShowsOnlyPieces) return;
            if (piece != null)
            {
                piece.Position = place;
                piece.SceneObject.SetActive(true);
            }
        }
        if (rule.Burns) Flame(place);
        else if (rule.Leaves == Kind.Ice && rule.Other != Kind.Lava && Frosts?.Invoke() is { } frost) Show(frost, place);
        else Puff(place);
        if (rule.Hisses && (Dice.Range(0, 100) < HissesInHundred || FluidAssets.Shared.IsSilent))
            FluidAssets.Shared.Hiss(rule.Leaves == Kind.Rock);
    }
}
