using System.Linq;
using Lavafall.Engine;
using Orvane;
using Orvane.Component;
using Orvane.LevelSystem;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// What hangs, lies and stands on a board. What never leaves its place after the first move has no part in the end, unless
/// it is an enemy who strikes at somebody, a hero or what he comes for. Copies are one thing.
sealed class BoardThings
{
    const float SecondsBetweenLooks = 0.2f, Moved = 0.5f;

    /// Of a thing's copies: a few drops always run away.
    const float ShareThatCounts = 0.1f;

    readonly Dictionary<RigidBody, (SceneObject Thing, string Name, Vector2 Place)> known = [];
    readonly HashSet<RigidBody> touched = [];

    /// What was left when a dead end might have spoken.
    internal HashSet<string> Rested { get; } = [];

    internal async Task Watch()
    {
        var hasBegun = false;
        Content.Asset<ScriptableEventNoParam>("user_start_play").OnRaised += () => hasBegun = true;
        while (true)
        {
            foreach (var body in Runtime.Current.Scenes.FindAll<RigidBody>())
                if (body.Type != BodyType.Static) Look(body, hasBegun);
            if (OrderWorker.DeadEnd is { HasWaited: true }) Rested.Add(OrderWorker.FindLeft().Names);
            await Frames.Seconds(SecondsBetweenLooks);
        }
    }

    internal string[] FindUntouched() =>
    [
        .. known.Where(one => !IsHeroOrGoal(one.Value.Thing))
            .GroupBy(one => one.Value.Name, one => touched.Contains(one.Key) || !IsThere(one.Key))
            .Where(pieces => pieces.Count(isTouched => isTouched) <= pieces.Count() * ShareThatCounts)
            .Select(pieces => pieces.Key).Order()
    ];

    /// Two boards with one picture go on in the same way, whatever moves have led there.
    internal string Picture => string.Join(' ', known.GroupBy(one => one.Value.Name, one => one.Key).OrderBy(pieces => pieces.Key)
        .Select(pieces =>
        {
            var left = pieces.Where(IsThere).ToList();
            var place = left.Aggregate(default(Vector2), (sum, piece) => sum + PlaceOf(piece)) / MathF.Max(left.Count, 1);
            return $"{pieces.Key}:{MathF.Round(left.Count / 5f)}:{MathF.Round(place.X)}:{MathF.Round(place.Y)}";
        }));

    void Look(RigidBody body, bool hasBegun)
    {
        if (hasBegun && known.TryGetValue(body, out var before))
        {
            var isFighting = body.GetComponent<Enemy>() is { State: ECharacterState.ATTACK };
            if (isFighting || Vector2.Distance(PlaceOf(body), before.Place) > Moved) touched.Add(body);
        }
        else
        {
            var thing = ThingOf(body.Transform);
            known[body] = (thing, thing.Name, PlaceOf(body));
            if (hasBegun) touched.Add(body);            // such as the end of a rope that was cut
        }
    }

    static bool IsThere(RigidBody piece) =>
        piece != null && piece.SceneObject.ActiveInHierarchy && piece.GetComponent<Enemy>() is not { State: ECharacterState.LOSE };

    static bool IsHeroOrGoal(SceneObject thing) =>
        thing != null && (thing.GetComponentInChildren<IObjectChecker>(includeInactive: true) is not (null or Enemy)
            || thing.GetComponent<IWalkingHero>() != null);

    /// On its own board, which may slide in. A plank on a hinge only turns: there it is the place of its end.
    static Vector2 PlaceOf(RigidBody piece)
    {
        var middle = new Vector2(piece.Transform.LocalPosition.X, piece.Transform.LocalPosition.Y);
        return piece.GetComponent<HingeJoint>() == null ? middle : middle + 2 * piece.Transform.Right.XY();
    }

    /// What the level's template calls it.
    internal static SceneObject ThingOf(Transform piece)
    {
        var thing = piece.SceneObject;
        for (var place = piece; place != null && place.GetComponent<LevelProof>() == null; place = place.Parent)
            if (place.SceneObject.Components.Count > 0 && place.GetComponent<LevelPhase>() == null) thing = place.SceneObject;
        return thing;
    }
}
