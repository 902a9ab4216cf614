namespace Lavafall;

/// Sends an enemy through a portal now and then, as long as the level lasts. There are ten; the first comes again after
/// the last.
public sealed class EnemySpawner : GameComponent, IChance
{
    const int Count = 10;
    const float TimeBetween = 20, DepthBetween = -0.1f;

    [Designer] SceneObject enemyTemplate;
    [Designer] Transform enemyContainer;
    [Designer] Transform[] portals;

    readonly SceneObject[] enemies = new SceneObject[Count];

    /// Somebody always comes.
    bool IChance.IsOpen => true;

    protected override void OnCreated()
    {
        for (var i = 0; i < Count; i++)
        {
            enemies[i] = enemyTemplate.Copy(enemyContainer);
            enemies[i].Name = $"Werewolf {i}";
            enemies[i].SetActive(false);
        }
        StartRoutine(SpawnEnemy());
    }

    IEnumerator SpawnEnemy()
    {
        for (var next = 0; ; next = (next + 1) % Count)
        {
            var portal = portals[Dice.Range(0, portals.Length)].Position;
            enemies[next].Transform.Position = portal with { Z = DepthBetween * next };
            enemies[next].SetActive(true);
            yield return Wait.Seconds(TimeBetween);
        }
    }
}
