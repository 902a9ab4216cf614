namespace Lavafall;

public sealed class MainCharacterDoppleganger : EnemyCharacterDissolve;
public sealed class Doppleganger : EnemyCharacterDissolve2;
