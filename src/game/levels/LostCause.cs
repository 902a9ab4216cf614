using System.Linq;

namespace Orvane.SceneFlow;

/// Who or what is still there after all has gone that was needed against it: a guard without his stone, say, a gate without
/// the ogre who could have broken it, or a pit after the stone has melted that should have covered it.
public sealed class LostCause
{
    /// As far as lava counts as around somebody.
    const float Bath = 1.6f;

    /// Drops that the hero bears.
    const int Harmless = 3;

    /// On a pin, from its middle.
    const float HeightOfLoad = 1.2f;

    /// Lower than that, nobody gets it back.
    const float Deep = 1;

    [Designer] SceneObject[] left = [], gone = [];
    /// No other pin, rope or living enemy is left than these, and nothing is under way.
    [Designer] SceneObject[]? only;
    /// It stands below the first of `left` on its track, and can only push that further away.
    [Designer] PinMove? slider;
    /// It stands in more lava than the hero bears, and he has to get past.
    [Designer] SceneObject? bather;
    /// It no longer lies or floats where it did at the start, but below.
    [Designer] SceneObject? fallen;
    /// It still does, though it should have come down.
    [Designer] SceneObject? unmoved;
    /// The player has done these, in this order: the other way round they would have helped.
    [Designer] SceneObject[] after = [];
    /// Two pins pulled faster may still do what they do in the other order.
    [Designer] float secondsBetweenMoves = 0.5f;
    /// What the player is told. Without it, he hears what is gone and what is still there.
    [Designer] LocaleText? say;
    /// What the photo shows, if that isn't what is still there, or what has gone for good.
    [Designer] SceneObject? look;

    LocaleText? load;
    float startOfFall;

    internal LocaleText? Say => say;
    internal bool WaitsForRest => only != null;
    internal bool CaresForMoves => after.Length > 0;

    /// It has come by a death, a fire or a blast, and no pull has still to show what it does.
    internal bool IsFinal { get; private set; }

    /// Neither a pin nor a rope nor an enemy, or where the lava is: this is what the player should look at.
    internal SceneObject? Thing => look.Alive() ?? bather ?? Array.Find(left, IsThing);

    /// A thing of the board that has burnt, melted or broken. It can't be photographed later. Nothing where the words speak of something else.
    internal SceneObject? Wreck => look != null ? null : Array.Find(gone, static one => !one.IsDestroyed && !IsThing(one) && !IsLively(one));

    /// What could have helped: that thing, or what has lain on a pin.
    internal LocaleText? Missed => gone.Select(LossWords.NameOf).FirstOrDefault(static name => name != null) ?? load;

    internal bool Names(Enemy enemy) => Array.IndexOf(left, enemy.SceneObject) >= 0;

    /// Called while all lies where it lay at the start.
    internal void NoteLoads()
    {
        IsFinal = only == null && after.Length == 0 && gone.Length > 0
            && Array.TrueForAll(gone, static one => one.GetComponent<IMove>() is null or RopeCharacter);
        if ((fallen ?? unmoved) is { } thing) startOfFall = thing.Transform.Position.Y;
        var hits = new List<RayHit>();
        foreach (var pin in gone)
        {
            if (pin.GetComponent<Pin>() == null) continue;
            Physics.RaycastAll(pin.Transform.Position2D, Vector2.UnitY, HeightOfLoad, LayerMask.Everything, hits);
            load ??= hits.Select(static hit => LossWords.NameOf(hit.SceneObject)).FirstOrDefault(static name => name != null);
        }
    }

    internal bool IsLost(HashSet<SceneObject> things, MovesDone moves)
    {
        return only?.All(things.Contains) != false && (only == null || things.Count == only.Length)
            && Array.TrueForAll(left, IsThere) && !Array.Exists(gone, IsThere)
            && moves.HasInOrder(after, secondsBetweenMoves)
            && (fallen == null || HasFallen(fallen)) && (unmoved == null || !HasFallen(unmoved))
            && slider?.IsBelow(left[0].Transform.Position2D) != false
            && (bather == null || LavaCollision.DropsAt(bather.Transform.Position2D, Bath) > Harmless);

        bool IsThere(SceneObject one) => things.Contains(one) || IsThing(one);
        bool HasFallen(SceneObject one) => one.Transform.Position.Y < startOfFall - Deep;
    }

    /// One that has been broken, melted or taken is no longer active. A chain lasts until a blade has cut it.
    static bool IsThing(SceneObject one) => !one.IsDestroyed && one.ActiveInHierarchy
        && one.GetComponent<Enemy>() == null && one.GetComponent<IMove>() is null or RopeCharacter { IsComplete: false };

    static bool IsLively(SceneObject one) => one.GetComponent<Enemy>() != null || one.GetComponent<IMove>() != null;
}
