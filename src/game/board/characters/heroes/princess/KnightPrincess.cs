namespace Lavafall;

/// A princess in armour. She stands still until she leaves the fight.
public sealed class KinghtPrincess : Character
{
    public override void Init() { }
    public override void SetOutLevel() => Idle(true);
}
