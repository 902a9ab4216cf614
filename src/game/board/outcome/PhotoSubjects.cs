using System.Linq;

namespace Lavafall;

/// What the end of a level is about, the most important first. The photo of a loss is of who or what has decided it and the things that
/// the words name, and of the hero and others where there is room.
static class PhotoSubjects
{
    /// A drop is nothing without some more of its lava; and of a long wall, some is enough.
    static readonly Vector2 smallest = new(1.2f), largest = new(4);

    /// From the middle of a pin to the top of what lies on it.
    const float Load = 1.6f;

    const float Knob = 0.9f;

    /// What burns goes up in flames of this height, or more lava comes down on it: at the photo's rim, neither would be seen.
    const float Flames = 1.2f;

    internal static (List<Rect> Told, List<Rect> Others) Of(Loss loss, SceneObject? hero)
    {
        var first = loss.Look ?? loss.At ?? hero;
        if (first == null) return ([], []);
        var place = AreaOf(first).Center;
        var things = loss.Look == null ? [first, loss.By] : new List<SceneObject?> { first };
        things.AddRange(Named(loss.Message?.Text, place, hero));
        var told = Areas(things);
        if (loss is { Look: null, Reason: ELossReason.Treasure or ELossReason.Potion }) told[0] = told[0] with { Height = told[0].Height + Flames };
        told.InsertRange(1, Boulders.Where(boulder => boulder.Overlaps(told[0])));
        return (told, WithWitness(Areas([hero, loss.At, loss.By]), place));
    }

    /// The winner and who is with him, what they have won or saved, and whoever was beaten, the last one first.
    internal static List<Rect> OfVictory(SceneObject hero)
    {
        var scenes = Runtime.Current.Scenes;
        var friends = scenes.FindAll<Character>().Where(static one => one is not Enemy).Select(static one => one.SceneObject);
        var saved = scenes.FindAll<Target>().Where(static target => target.Type == EBallType.LevelTargetItem).Select(static target => target.SceneObject);
        var beaten = scenes.FindAll<Enemy>().Where(static enemy => enemy.IsDead).OrderByDescending(static enemy => enemy.TimeOfDeath);
        var things = friends.Concat(scenes.FindAll<Finale>().Select(static finale => finale.SceneObject)).Concat(saved).Concat(beaten.Select(static enemy => enemy.SceneObject));
        return [AreaOf(hero), .. things.Where(IsSeen).Select(AreaOf)];
    }

    /// Something that goes for good, what will be told of it, and who stands near it: an empty place tells nothing.
    /// Of a blast, most is seen.
    internal static (List<Rect> Told, List<Rect> Others) Of(Vector2 place, LocaleText? words, SceneObject? hero, float blast = 0) =>
        ([Rect.Around(place, Vector2.Clamp(new(2 * blast), smallest, largest)), .. Areas(Named(words, place, hero))], WithWitness([], place));

    /// What can still be done, with what lies there: often the question is about that.
    internal static List<Rect> Moves =>
        Runtime.Current.Scenes.FindAll<IMove>().FindAll(static move => move.IsLeft).ConvertAll(static move => WithLoad(AreaOf(move.SceneObject)));

    /// Knobs of pins, portals and numbers.
    internal static List<Rect> Details =>
        [.. Runtime.Current.Scenes.FindAll<PinLength>().Where(static pin => IsSeen(pin.SceneObject)).Select(static pin => pin.Knob).OfType<SceneObject>()
            .Select(static knob => Rect.Around(knob.Transform.Position2D, new(Knob))),
            .. Runtime.Current.Scenes.FindAll<PortalTeleport>().Select(static portal => AreaOf(portal.SceneObject)),
            .. Runtime.Current.Scenes.FindAll<BoardCanvas>().Select(static label => label.Bounds)];

    /// Half a word, half a chest, a bomb or half a boulder looks like a mistake, and so does somebody without his legs, or
    /// a speech bubble without somebody.
    internal static List<Rect> Uncut =>
        [.. Runtime.Current.Scenes.FindAll<TextRenderer>().Select(static text => text.Bounds), .. Boulders,
            .. Runtime.Current.Scenes.FindAll<FigureFace>().Where(static face => face.Speaks)
                .SelectMany(static face => (Rect[])[face.Bubble, AreaOf(face.SceneObject).Encapsulate(face.Bubble)]),
            .. Runtime.Current.Scenes.FindAll<PetCharacter>().Select(static pet => PictureOf(pet.SceneObject)).OfType<Renderer>().Select(static dog => dog.Bounds),
            .. Runtime.Current.Scenes.FindAll<ChestPuzzleItem>().Select(static chest => chest.SceneObject)
                .Concat(Runtime.Current.Scenes.FindAll<Bomb>().Select(static bomb => bomb.GameObj))
                .Concat(Runtime.Current.Scenes.FindAll<Figure>().Select(static figure => figure.SceneObject)).Where(IsSeen).Select(AreaOf)];

    static IEnumerable<Rect> Boulders => Runtime.Current.Scenes.FindAll<RigidBody>().Select(static body => body.SceneObject)
        .Where(static thing => (Thing.Of(thing).Is & Kind.Heavy) != 0 && IsSeen(thing)).Select(AreaOf).Where(static area => area.Width > smallest.X);

    static Rect WithLoad(Rect pin) => pin with { Height = MathF.Max(pin.Height, pin.Height / 2 + Load) };

    static List<Rect> WithWitness(IEnumerable<Rect> things, Vector2 place) =>
        [.. things, .. Nearest(Runtime.Current.Scenes.FindAll<Figure>().Select(static figure => figure.SceneObject).Where(IsSeen), place).Select(AreaOf)];

    /// The nearest of each name that is still to be seen. The first language is the one that they were written in.
    static IEnumerable<SceneObject> Named(LocaleText? words, Vector2 place, SceneObject? hero) =>
        Runtime.Current.Scenes.FindAll<LossWords>().Where(thing => thing.IsNamedIn(words?.FirstValue ?? "") && IsSeen(thing.SceneObject))
            .GroupBy(static thing => (object?)thing.ThingName ?? thing).SelectMany(same => Nearest(same.Select(static thing => thing.SceneObject), place))
            .Concat(hero != null && words?.FirstValue?.Contains("king", StringComparison.Ordinal) == true ? [hero] : [])
            .OrderBy(thing => Vector2.Distance(AreaOf(thing).Center, place));

    static List<Rect> Areas(IEnumerable<SceneObject?> things) => [.. things.OfType<SceneObject>().Select(AreaOf)];

    /// One, or none.
    static IEnumerable<SceneObject> Nearest(IEnumerable<SceneObject> things, Vector2 place) =>
        things.OrderBy(thing => Vector2.Distance(AreaOf(thing).Center, place)).Take(1);

    /// As it is or was last seen, with the number over its head: a blow throws figures into the air, while their place stays on the floor.
    internal static Rect AreaOf(SceneObject thing)
    {
        var whole = Whole(thing);
        var area = (PictureOf(whole) ?? PictureOf(whole, includeGone: true))?.Bounds ?? Rect.Around(thing.Transform.Position2D, default);
        foreach (var label in whole.GetComponentsInChildren<BoardCanvas>()) area = area.Encapsulate(label.Bounds);
        return Rect.Around(area.Center, Vector2.Clamp(area.Size, smallest, largest));
    }

    static SceneObject Whole(SceneObject thing) => thing.GetComponentInParent<CharacterParts>()?.SceneObject ?? thing;

    /// Somebody may have gone up in smoke, and a pin may be on its way out.
    internal static bool IsSeen(SceneObject thing) => PictureOf(Whole(thing)) is { Enabled: true } && thing.GetComponent<PinNormal>() is not { IsMove: true };

    static Renderer? PictureOf(SceneObject whole, bool includeGone = false) => whole.GetComponentInChildren<SkeletalAnimation>(includeGone)
        ?? whole.GetComponentInChildren<SpriteRenderer>(includeGone) ?? whole.GetComponentInChildren<Renderer>(includeGone);
}
