namespace Lavafall;

// Dark copies of heroes. Dead, they dissolve: a CharacterDissolveController beside them sees to it.

public class EnemyCharacterDissolve : EnemyCharater;
public class EnemyCharacterDissolve2 : EnemyCharacter2;
public sealed class KingDoppleganger : EnemyCharacterDissolve;
public sealed class KingDoppleganger2 : EnemyCharacterDissolve2;
public sealed class MainCharacterDoppleganger : EnemyCharacterDissolve;
public sealed class Doppleganger : EnemyCharacterDissolve2;
