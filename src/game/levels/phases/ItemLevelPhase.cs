/*
 * Keeps an item hidden until its board's turn, which comes from LevelPhase.tryBegunEvent or from
 * the end of the board before. For the click kind, Do then takes the tap: it announces the board
 * number through clickItemEvent, on which a LevelPhase that waits for a click slides in, and sends
 * the item flying to its destination. In flight its body isn't simulated; landing makes it dynamic
 * and solid.
 */
namespace Orvane.LevelSystem;

/// Something that appears with a board. A tap sends the clickable kind to its place, and brings the board that waits for
/// that.
public sealed class ItemLevelPhase : GameComponent, IMove
{
    const float HalfTurn = 179;

    [Designer] EItemPhaseType type;
    [Designer] Vector3 destination;
    /// Where a finger takes it.
    [Designer] Collider? colliderClick;
    /// Its body, once it has arrived.
    [Designer] Collider? colliderObject;
    [Designer] float timeTransitionPinMap;
    [Designer] int phaseIndex;
    [Designer] SceneObject? hightLight;

    readonly List<Tween> tweens = [];

    public static event Action<int>? clickItemEvent;

    /// The player has to tap it.
    public bool IsLeft => type == EItemPhaseType.Click && Clickable is { Enabled: true, SceneObject.ActiveInHierarchy: true };

    protected override void OnCreated()
    {
        if (type == EItemPhaseType.Click)
        {
            Clickable.Enabled = Solid.Enabled = false;
            Need<RigidBody>().Type = BodyType.Kinematic;
        }
        hightLight.Alive()?.SetActive(true);
        SceneObject.SetActive(false);
        // The events are static and reach the item though it has just been set inactive; for the
        // same reason OnDestroyed has to unsubscribe.
        LevelPhase.tryBegunEvent += ShowFor;
        ContainerMultiPhaseLevel.endPhaseEvent += OnPhaseEnded;
    }

    protected override void OnDestroyed()
    {
        LevelPhase.tryBegunEvent -= ShowFor;
        ContainerMultiPhaseLevel.endPhaseEvent -= OnPhaseEnded;
        CommonUtil.StopAllTweens(tweens);
    }

    public bool Do(Vector2 finger)
    {
        if (!IsLeft) return false;
        clickItemEvent?.Invoke(phaseIndex);
        // With this object inactive IsLeft turns false, so a second tap does nothing.
        Clickable.SceneObject.SetActive(false);
        MoveTo(destination, null);
        RotateAndScale(1);
        return true;
    }

    public void MoveTo(Vector3 destination, Action? onCompletedAction)
    {
        var body = Need<RigidBody>();
        // Physics would work against the tween, so the body is handed back only on arrival.
        body.Simulated = false;
        tweens.Add(Tween.Position(Transform, destination, timeTransitionPinMap).OnComplete(() =>
        {
            body.Simulated = true;
            body.Type = BodyType.Dynamic;
            Solid.Enabled = true;
            onCompletedAction?.Invoke();
        }));
    }

    public void RotateAndScale(float endScale)
    {
        tweens.Add(Tween.Rotation(Transform, new(0, 0, Transform.EulerAngles.Z + HalfTurn), timeTransitionPinMap));
        tweens.Add(Tween.Scale(Transform, endScale, timeTransitionPinMap));
    }

    /// <summary>
    /// When board 1 ends, the items with phaseIndex 2 appear.
    /// </summary>
    void OnPhaseEnded(int endedPhaseIndex) => ShowFor(endedPhaseIndex + 1);

    void ShowFor(int shownPhaseIndex)
    {
        if (shownPhaseIndex != phaseIndex) return;
        SceneObject.SetActive(true);
        if (type != EItemPhaseType.Click) return;
        Clickable.Enabled = true;
        hightLight.Alive()?.SetActive(true);
    }

    /// <summary>
    /// Read only once the type is known to be Click, so a normal item may leave it empty.
    /// </summary>
    Collider Clickable => colliderClick ?? throw Missing("colliderClick");
    Collider Solid => colliderObject ?? throw Missing("colliderObject");

    InvalidOperationException Missing(string field) => new($"{Name} can be tapped; name its collider in \"{field}\".");
}

public enum EItemPhaseType { Normal, Click }
