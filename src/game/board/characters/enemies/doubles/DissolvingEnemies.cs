/*
 * Each generation's base class overrides AfterLose alike: the inherited handling of the death runs
 * first, then CharacterDissolveController is told to dissolve, and the doppelgangers add nothing
 * of their own.
 */
namespace Lavafall;

// Dark copies of heroes. Dead, they dissolve.

public class EnemyCharacterDissolve : EnemyCharater
{
    protected override void AfterLose()
    {
        base.AfterLose();
        Need<CharacterDissolveController>().Dissolve();
    }
}

public class EnemyCharacterDissolve2 : EnemyCharacter2
{
    protected override void AfterLose()
    {
        base.AfterLose();
        Need<CharacterDissolveController>().Dissolve();
    }
}

public sealed class KingDoppleganger : EnemyCharacterDissolve;
public sealed class KingDoppleganger2 : EnemyCharacterDissolve2;
