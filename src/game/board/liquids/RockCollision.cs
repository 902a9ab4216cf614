namespace Lavafall;

/// A piece of rock. It stuns the hero when he hands it a hit on his head, and sinks away when a normal level ends.
public sealed class RockCollision : BaseFluidCollision, IBomber
{
    [Designer] BoolVariable isInLevelNormal;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    /// Seconds from the end of the level. By then nobody sees it any more.
    [Designer] float timeDelaySink = 30;
    /// Of a large one, its pieces.
    [Designer] SceneObject? rubble;

    Vector3 initialScale;
    Tween sinking, shrinking;

    /// Where a blast has broken one, and the name of its effect.
    public static event Action<Vector3, string>? spawnFxEvent
    {
        add => Leavings.Splashes += value;
        remove => Leavings.Splashes -= value;
    }

    public SceneObject GameObj => SceneObject;

    public override EBallType GetFluidType() => EBallType.Rock;

    public void Explode(SceneObject bomb)
    {
        if (rubble != null) Rubble.Leave(rubble, Transform, bomb);
        Explode();
    }

    public void Explode()
    {
        SceneObject.SetActive(false);
        Leavings.Splash(Transform.Position, "Rock");
    }

    public void Vibrate(Vector3 center, float force) { }

    protected override void OnCreated()
    {
        initialScale = Transform.LocalScale;
        Listen(winLevelEvent, loseLevelEvent, () => After(timeDelaySink, DisableOnLevelEnd));
    }

    /// A pool may hand it out again.
    protected override void OnDisabled()
    {
        sinking.Stop();
        shrinking.Stop();
        Transform.LocalScale = initialScale;
    }

    void DisableOnLevelEnd()
    {
        if (!isInLevelNormal.Value || !SceneObject.ActiveInHierarchy) return;
        sinking.Stop();
        shrinking.Stop();
        var steps = Dice.Range(1, 10);
        sinking = Tween.PositionY(Transform, Transform.Position.Y - 0.15f * steps, 0.1f * steps);
        shrinking = SceneObject.ShrinkAway(0.1f * steps);
    }
}
