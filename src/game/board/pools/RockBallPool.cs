namespace Lavafall;

/// The rocks that fall in a rain or lie in a grid.
public sealed class RockBallPool : ComponentPool<BallRock>
{
    [Designer] RockBallFactory? factory;

    /// Only a RockBallFactory fits; any other kind leaves the pool without one.
    public override IFactory<BallRock>? Factory
    {
        get => factory;
        set => factory = value as RockBallFactory;
    }

    /// As good as new: neither lost nor collected, and known to nobody.
    public override BallRock Request()
    {
        var rock = base.Request();
        rock.Renew();
        return rock;
    }

    /// Gives a rock to a spawner, at a place on the board and sized with the spawner.
    internal BallRock Hand(Transform spawner, float size, Vector2 at)
    {
        var rock = Request();
        rock.Init(this);
        rock.Transform.Position = at.ToVector3();
        rock.Transform.LocalScale = (spawner.WorldScale * size).ToVector3(1);
        rock.Rig.Velocity = Vector2.Zero;
        return rock;
    }
}

/// Makes rocks of several shapes.
public sealed class RockBallFactory : ScriptableFactory<BallRock>
{
    [Designer] List<BallRock> balls;

    public override BallRock Create() => balls.Count > 0
        ? balls.PickRandom().SceneObject.Copy().GetComponent<BallRock>()!
        : throw new InvalidOperationException($"{Name} has no rock to copy; name at least one in \"balls\".");
}
