/*
 * On start it creates one shared listener for landings, takes rocks from the pool row by row, and
 * subscribes them and the hand-placed rocks to it. Because they share it, a pin sounds once for
 * the whole group, not once per rock.
 */
namespace Lavafall;

/// Lays out a grid of rocks from the pool when the level begins.
public sealed class SpawnRockManager : GameComponent, IPinMap
{
    const float RockScale = 0.6f;

    [Designer] RockBallPool ballRockPool;
    [Designer] int count;
    [Designer] float space = 5;
    /// 0 is a square.
    [Designer] int numberInRow;
    [Designer] float mass = 0.5f;
    [Designer] Audio? soundRockCollision;
    [Designer] ScriptableEventAudio sfxPlay;

    RocksOnPins hearing;

    public void Init()
    {
        // With count 10 and no row length, 4 columns and 4 rows give 16 places, and the loop stops
        // at 10. With 4 in a row, 10 / 4 gives 2 full rows, so 8 rocks.
        var columns = numberInRow > 0 ? numberInRow : (int)MathF.Ceiling(MathF.Sqrt(count));
        var rows = numberInRow > 0 ? count / numberInRow : columns;
        for (var i = 0; i < Math.Min(count, rows * columns); i++)
        {
            var (row, column) = (i / columns, i % columns);
            var rock = ballRockPool.Hand(Transform, RockScale,
                Transform.Position2D + space * new Vector2(column - rows / 2, row - columns / 2));
            rock.Rig.Mass = mass;
            rock.ActionCollision2D += hearing.Hear;
        }
    }

    protected override void OnStarted()
    {
        // Before Init, which subscribes its rocks to this object.
        hearing = new(sfxPlay, soundRockCollision);
        Init();
        // Those that designers have put here themselves.
        foreach (var ball in SceneObject.GetComponentsInChildren<Ball>())
            if (ball.Type == EBallType.Rock) ball.ActionCollision2D += hearing.Hear;
    }
}
