namespace Lavafall;

/// Sends an enemy through a portal now and then, as long as the level lasts. Ten are on the board at most; then the first
/// comes again.
public sealed class EnemySpawner : GameComponent
{
    const int Count = 10;
    const float DepthBetween = -0.1f;

    const float Middle = 1.2f;
    const float SecondsToCome = 0.3f, Smallest = 0.01f;

    /// Nor onto who has just died below.
    const float SecondsToGo = 1.8f;

    [Designer] SceneObject enemyTemplate;
    [Designer] Transform enemyContainer;
    [Designer] Transform[] portals;
    /// The first is there at the start, and nobody follows him before the player's first move.
    [Designer] float timeBetween = 20;
    /// Nobody steps out while somebody stands so near.
    [Designer] float room = 1.5f;

    readonly SceneObject[] enemies = new SceneObject[Count];
    readonly List<Collider> near = [];

    protected override void OnCreated()
    {
        for (var i = 0; i < Count; i++) enemies[i] = MakeEnemy(i);
        StartRoutine(SpawnEnemy());
    }

    IEnumerator SpawnEnemy()
    {
        Send(0, AnyPortal());
        for (var next = 1; ; next = (next + 1) % Count)
        {
            for (var wait = timeBetween; wait > 0; wait -= DangerTime.Delta) yield return null;
            var portal = AnyPortal();
            while (!IsFree(portal)) yield return null;
            Send(next, portal).Init();                      // the level has started without him
        }
    }

    Vector3 AnyPortal() => portals[Dice.Range(0, portals.Length)].Position;

    bool IsFree(Vector3 portal)
    {
        if (Physics.OverlapCircle(portal.XY() + new Vector2(0, Middle), room, Layers.Mask("Enemy"), near) > 0) return false;
        foreach (var enemy in enemies)
            if (enemy.ActiveSelf && MathF.Abs(enemy.Transform.Position.X - portal.X) < room
                && enemy.GetComponent<Character>() is { IsDead: true } dead && Time.Now - dead.TimeOfDeath < SecondsToGo) return false;
        return true;
    }

    Character Send(int index, Vector3 portal)
    {
        if (enemies[index].GetComponent<Character>() is { State: ECharacterState.LOSE })
        {
            enemies[index].Destroy();
            enemies[index] = MakeEnemy(index);
        }
        var enemy = enemies[index];
        StepOut(enemy, portal with { Z = DepthBetween * index });
        return enemy.GetComponent<Character>()!;
    }

    /// He touches others at once, but is seen to grow before the portal.
    static void StepOut(SceneObject enemy, Vector3 place)
    {
        enemy.Transform.Position = place;
        enemy.SetActive(true);
        var look = enemy.GetComponentInChildren<SkeletalAnimation>(includeInactive: true)!.Transform;
        var size = look.LocalScale;
        Tween.Custom(Smallest, 1, SecondsToCome, now => look.LocalScale = size * now, look);
    }

    SceneObject MakeEnemy(int index)
    {
        var enemy = enemyTemplate.Copy(enemyContainer);
        enemy.Name = $"Werewolf {index}";
        enemy.SetActive(false);
        return enemy;
    }
}
