/*
 * Stands in for an enemy whose blows a test wants to count. Stand builds a trigger box on the
 * asked layer at half a unit's height and sets the rank, and the test reads Hits afterwards. Blows
 * come in through TakeDameFromAttack, which OnTriggerEnter also calls when a SupermanPowerBall
 * touches the box, so blows from near and from afar end in one count.
 */
namespace Lavafall.Game.Tests.Characters;

/// Stands there and counts blows. The first one is enough.
sealed class Foe : Component, IObjectChecker, ITakeDame
{
    ETypeAttackCharacter rank;

    internal static Foe Stand(ETypeAttackCharacter rank, float at, string layer = "Enemy")
    {
        var place = new SceneObject("foe") { Layer = Layers.Index(layer) };
        place.Transform.Position = new(at, 0.5f, 0);
        place.AddComponent<BoxCollider>().IsTrigger = true;
        var foe = place.AddComponent<Foe>();
        foe.rank = rank;
        return foe;
    }

    internal int Hits { get; private set; }
    public SceneObject CheckedObject => SceneObject;
    public System.Numerics.Vector3 Position => Transform.Position;
    public System.Numerics.Vector3 CenterPosition => Transform.Position;
    public bool IsCompleted { get; set; }
    public ETypeAttackCharacter TypeAttackCharacter() => rank;
    public bool IsRight() => true;
    public void Flip() { }

    /// From afar.
    protected override void OnTriggerEnter(Collider other)
    {
        if (other.GetComponent<SupermanPowerBall>() != null) TakeDameFromAttack(ECharacterDieReason.KillBySuperman, other.SceneObject);
    }

    public void TakeDameFromAttack(ECharacterDieReason typeDie, SceneObject by)
    {
        Hits++;
        IsCompleted = true;
    }
}
