namespace Orvane.SceneFlow;

/// Part of a level with a board of pins: loses it when nothing can come any more. That is so when no pin is left to
/// pull, sliders change nothing any more, nobody dies and nothing gets to where it hasn't been, be it that the king walks
/// up and down for ever. A level in which something comes by itself after a longer time does without it.
public sealed class DeadEnd : GameComponent
{
    const float SecondsBetweenLooks = 0.5f, NewGround = 0.3f;

    [Designer] float secondsToLoss = 5;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] LossChannel loseLevelEvent;

    /// Where everything has been since the last pin was out.
    readonly Dictionary<RigidBody, Rect> known = [];
    readonly List<Pin> pins = [];
    readonly SliderTrials sliders = new();
    LevelRoot level;
    float nextLook, lastNews;
    int living;
    bool hasBegun;

    protected override void OnCreated()
    {
        level = Need<LevelRoot>();
        Listen(userStartPlayEvent, Begin);
    }

    protected override void Tick()
    {
        if (!hasBegun || Time.Now < nextLook || level.State != ELevelState.LEVEL_PLAY) return;
        nextLook = Time.Now + SecondsBetweenLooks;
        if (CanPull() || Runtime.Current.Scenes.FindAll<Rope>().Exists(static rope => rope.CanBeCut)
            || Runtime.Current.Scenes.FindFirst<EnemySpawner>() != null)
        {
            NoteNews();
            return;
        }
        var bodies = Movable();
        if (HasNews(bodies)) NoteNews();
        else sliders.Look(Time.Now, bodies);
        if (sliders.AreSpent && Time.Now - lastNews >= secondsToLoss) loseLevelEvent.Raise(ELossReason.DeadEnd);
    }

    /// Not before the first move: until then the board may still be on its way. Without pins it has no dead end.
    void Begin()
    {
        if (hasBegun) return;
        pins.AddRange(SceneObject.GetComponentsInChildren<Pin>());
        hasBegun = pins.Count > 0;
        sliders.Begin(pins);
        pins.RemoveAll(static pin => pin is PinMove);
    }

    void NoteNews()
    {
        lastNews = Time.Now;
        sliders.Forget(Time.Now);
    }

    /// A pin on fire or in ice can't be pulled, and only what moves can change that.
    bool CanPull() => pins.Exists(static pin =>
        pin != null && pin.SceneObject.ActiveInHierarchy && pin is not PinElemental { CanMove: false });

    /// All that gets somewhere without being a pin or a shot.
    List<RigidBody> Movable()
    {
        var bodies = SceneObject.GetComponentsInChildren<RigidBody>();
        bodies.RemoveAll(static body => body.Type == BodyType.Static || body.SceneObject.Layer == BoardLayers.Pin
            || body.GetComponent<Bullet>() != null);
        return bodies;
    }

    bool HasNews(List<RigidBody> bodies)
    {
        var isNew = false;
        foreach (var body in bodies)
        {
            var place = Rect.Around(body.Transform.Position2D, new(2 * NewGround));
            if (known.TryGetValue(body, out var before) && before.Contains(place.Center)) continue;
            known[body] = before == default ? place : before.Encapsulate(place);
            isNew = true;
        }
        var alive = SceneObject.GetComponentsInChildren<Character>().FindAll(
            static one => one.State != ECharacterState.LOSE).Count;
        isNew |= alive != living;
        living = alive;
        return isNew;
    }
}
