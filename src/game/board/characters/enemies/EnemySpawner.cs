namespace Lavafall;

/// Sends an enemy through a portal now and then, as long as the level lasts. Ten are on the board at most; then the first
/// comes again.
public sealed class EnemySpawner : GameComponent
{
    const int Count = 10;
    const float DepthBetween = -0.1f;

    [Designer] SceneObject enemyTemplate;
    [Designer] Transform enemyContainer;
    [Designer] Transform[] portals;
    /// The first is there at the start, and nobody follows him before the player's first move.
    [Designer] float timeBetween = 20;

    readonly SceneObject[] enemies = new SceneObject[Count];

    protected override void OnCreated()
    {
        for (var i = 0; i < Count; i++) enemies[i] = MakeEnemy(i);
        StartRoutine(SpawnEnemy());
    }

    IEnumerator SpawnEnemy()
    {
        Send(0);
        for (var next = 1; ; next = (next + 1) % Count)
        {
            for (var wait = timeBetween; wait > 0; wait -= DangerTime.Delta) yield return null;
            Send(next).Init();                              // the level has started without him
        }
    }

    Character Send(int index)
    {
        if (enemies[index].GetComponent<Character>() is { State: ECharacterState.LOSE })
        {
            enemies[index].Destroy();
            enemies[index] = MakeEnemy(index);
        }
        var enemy = enemies[index];
        var portal = portals[Dice.Range(0, portals.Length)].Position;
        enemy.Transform.Position = portal with { Z = DepthBetween * index };
        enemy.SetActive(true);
        return enemy.GetComponent<Character>()!;
    }

    SceneObject MakeEnemy(int index)
    {
        var enemy = enemyTemplate.Copy(enemyContainer);
        enemy.Name = $"Werewolf {index}";
        enemy.SetActive(false);
        return enemy;
    }
}
