namespace Lavafall;

/// What moves, burns or is about to go off on the board: one list for all who look at it, made some times a second. What
/// lies close together counts once.
static class Spectacle
{
    const float TimeBetweenLooks = 0.1f, Moving = 0.9f, Together = 0.7f, Board = 14, TroubleLasts = 0.6f, HopeLasts = 2.2f, GloomLasts = 0.2f, SoundLasts = 1.2f;

    /// What comes of it is seen first: the same stone may have shut the way to the chest. And who mourns has no hope.
    const float TimeToHope = 1.1f, GriefLasts = 4;

    [PerGame] static readonly List<Sight> sights = [], told = [];
    [PerGame] static readonly List<Collider> found = [];
    [PerGame] static float nextLook, endOfTrouble, beginOfHope, endOfHope, endOfGrief, endOfGloom, endOfSound;
    [PerGame] static Vector2 lost;
    [PerGame] static Sight sound;

    /// Something goes off, or will in a moment: where, and whoever is near ducks.
    internal static event Action<Vector2>? AlarmRaised;

    /// The hero, or somebody whom he loves. Whoever is on their side is shocked, wherever he stands.
    internal static event Action? FriendFell;

    /// A pin has left its place: what it shut off. Whoever stood beside it notices.
    internal static event Action<Rect>? PinIsOut;

    /// Something hot runs down on the hero. His enemies enjoy that.
    internal static bool IsHeroInTrouble => Time.Now < endOfTrouble;

    /// One of his enemies has fallen, and that was good for something.
    internal static bool IsThereHope => !IsCauseLost && Time.Now >= beginOfHope && Time.Now < endOfHope && Time.Now >= endOfGrief;

    /// Nothing wins any more on this board, though it isn't over yet.
    [field: PerGame] internal static bool IsCauseLost { get; set; }

    /// What the hero can't do without has gone, or what he can't overcome is still there: its place.
    internal static Vector2? Lost => Time.Now < endOfGloom ? lost : null;

    internal static List<Sight> Sights
    {
        get
        {
            if (Time.Now >= nextLook || nextLook > Time.Now + TimeBetweenLooks) Look();
            return sights;
        }
    }

    /// Where somebody has just cried out, or a pin has gone: one looks there, also through a wall.
    internal static Sight? Heard => Time.Now < endOfSound ? sound : null;

    internal static void Sound(Vector2 place) => (sound, endOfSound) = (new(ESight.Harmless, place, IsMoving: true), Time.Now + SoundLasts);
    internal static void HeroSuffers() => endOfTrouble = Time.Now + TroubleLasts;
    internal static void FoeFalls() => (beginOfHope, endOfHope) = (Time.Now + TimeToHope, Time.Now + TimeToHope + HopeLasts);

    internal static void FriendFalls()
    {
        endOfGrief = Time.Now + GriefLasts;
        FriendFell?.Invoke();
    }

    internal static void Mourn(Vector2 place) => (lost, endOfGloom) = (place, Time.Now + GloomLasts);
    internal static void Open(Rect place) => PinIsOut?.Invoke(place);
    internal static void Alarm(Vector2 place) => AlarmRaised?.Invoke(place);

    /// For what has no body, in each frame in which it is there.
    internal static void Tell(ESight what, Vector2 place) => Add(told, new(what, place, IsMoving: true));

    static void Look()
    {
        nextLook = Time.Now + TimeBetweenLooks;
        sights.Clear();
        sights.AddRange(told);
        told.Clear();
        var middle = Camera.Main is { } eye ? eye.Transform.Position2D : default;
        Physics.OverlapCircle(middle, Board, Layers.Mask("Fire", "Water", "Stone", "Ball", "Player", "Enemy"), found);
        foreach (var one in found)
            if (!one.IsTrigger && one.Body is { } body && KindOf(one.SceneObject) is { } kind
                && (body.Velocity.LengthSquared() > Moving * Moving) is var isMoving && (isMoving || kind is ESight.Fire or ESight.Foe))
                Add(sights, new(kind, kind == ESight.Foe ? one.Bounds.Center : body.Transform.Position2D, isMoving, body.Velocity));
        found.Clear();
    }

    static ESight? KindOf(SceneObject thing) =>
        thing.Layer == BoardLayers.Fire ? ESight.Fire
        : thing.Layer == BoardLayers.Stone ? ESight.Stone
        : thing.Layer == BoardLayers.Enemy ? ESight.Foe
        : thing.Tag == "Player" ? ESight.Hero
        : thing.Tag == "Bomb" ? ESight.Fuse
        : ESight.Harmless;

    static void Add(List<Sight> list, Sight sight)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].What != sight.What || Vector2.DistanceSquared(list[i].Place, sight.Place) > Together * Together) continue;
            if (sight.IsMoving && !list[i].IsMoving) list[i] = sight;
            return;
        }
        list.Add(sight);
    }
}

/// What somebody sees. Flames burn whoever is near; a fuse burns down.
enum ESight { Harmless, Hero, Foe, Stone, Fire, Flame, Fuse }

readonly record struct Sight(ESight What, Vector2 Place, bool IsMoving, Vector2 Velocity = default);
