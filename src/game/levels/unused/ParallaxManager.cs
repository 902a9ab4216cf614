namespace Orvane.LevelSystem;

/// Makes a hero who runs on the spot seem to run into the level: the layers behind him pass by, the near ones faster.
/// When he has arrived, they shake once and stay.
public class ParallaxManager : GameComponent
{
    const int SwingCycles = 4;

    [Designer] List<ParallaxElement> parallaxElements = [];
    [Designer] float speedMultiplier = 1;
    /// To the side, in world units.
    [Designer] float vibrateStrength;
    /// One way of the shake.
    [Designer] float vibrateDuration;

    bool isEnd;

    public List<ParallaxElement> ParallaxElements { get => parallaxElements; set => parallaxElements = value; }
    public float SpeedMultiplier { get => speedMultiplier; set => speedMultiplier = value; }

    protected override void OnCreated()
    {
        PlayerLevelHome.levelTransitionStartedEvent += StartParallax;
        PlayerLevelHome.levelTransitionCompletedEvent += End;
    }

    protected override void OnDestroyed()
    {
        PlayerLevelHome.levelTransitionStartedEvent -= StartParallax;
        PlayerLevelHome.levelTransitionCompletedEvent -= End;
    }

    void StartParallax() => StartRoutine(Parallax());

    IEnumerator Parallax()
    {
        while (!isEnd)
        {
            foreach (var layer in parallaxElements)
                layer.Element.Transform.Position += new Vector3(speedMultiplier * layer.Speed, 0, 0);
            yield return null;
        }
    }

    void End()
    {
        isEnd = true;
        var swing = new TweenOptions(vibrateDuration) { Cycles = SwingCycles, CycleMode = CycleMode.Yoyo };
        foreach (var layer in parallaxElements)
        {
            var place = layer.Element.Transform;
            Tween.PositionX(place, place.Position.X + vibrateStrength, swing);
        }
    }
}
