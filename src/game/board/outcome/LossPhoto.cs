using System.Linq;

namespace Orvane.SceneFlow;

/// Takes a photo of what has decided a lost level, for the popup that tells why. What melts or goes off long before the level is
/// lost is photographed then.
public sealed class LossPhoto : GameComponent
{
    /// By then the blow is felt, and the flash of a blast hides nobody any more.
    [Designer] float delay = 0.15f, delayAfterBlast = 0.5f;
    [Designer] Vector2 size = new(4.4f, 4.4f);
    /// Somebody's middle is at least so far inside.
    [Designer] Vector2 margin = new(0.8f, 1.1f);
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] Round round;
    [Designer] PlayerRuntimeSetSO playerRuntime;

    SceneObject? kept;

    /// The middle of what the last photo is of: there the eye goes, too.
    internal Vector2? Subject { get; private set; }

    /// Something has gone for good. If the level is lost with it, this is the photo: of its place, and of somebody near it, as
    /// an empty place tells nothing. What goes off when all is over has decided nothing.
    internal static void Keep(SceneObject thing)
    {
        if (Runtime.Current.Scenes.FindFirst<LossPhoto>() is not { round.IsOpen: true } photo) return;
        photo.kept = thing;
        var place = thing.Transform.Position2D;
        photo.After(photo.delay, () => photo.Take(photo.WithWitness(place)));
    }

    protected override void OnEnabled()
    {
        Listen(loseLevelEvent, Show);
        Listen(startLevelEvent, () => (kept, Subject) = (null, null));
    }

    void Show()
    {
        // Now everybody may be seen.
        foreach (var night in Runtime.Current.Scenes.FindAll<Darkness>()) Tween.Alpha(night, 0, delay);
        var loss = round.Loss;
        var flash = loss.Reason is ELossReason.Bomb or ELossReason.Mine or ELossReason.WrongAnswer ? delayAfterBlast : delay;
        if (loss.Look != null || loss.At == null || loss.At != kept) After(flash, () => Take(Middle(loss)));
    }

    Vector2 WithWitness(Vector2 place) => NearestTo(place) is { } nearest ? Vector2.Clamp(place, nearest - Room, nearest + Room) : place;

    /// Nobody is worth it that the thing itself leaves the picture.
    Vector2 WithNeighbour(Vector2 place)
    {
        var middle = WithWitness(place);
        var moved = Vector2.Abs(middle - place);
        return moved.X < Room.X && moved.Y < Room.Y ? middle : place;
    }

    /// Around the middle of the picture, for the middle of somebody.
    Vector2 Room => size / 2 - margin;

    static Vector2? NearestTo(Vector2 place)
    {
        var figures = Runtime.Current.Scenes.FindAll<Figure>().ConvertAll(static figure => MiddleOf(figure.SceneObject));
        return figures.Count == 0 ? null : figures.MinBy(figure => Vector2.Distance(figure, place));
    }

    /// A slime has no head that could be cut off.
    void Take(Vector2 middle)
    {
        Subject = middle;
        BoardPhoto.Take(PhotoFrame.Around(middle, size,
            Runtime.Current.Scenes.FindAll<HeadRoom>().FindAll(static figure => figure.Enabled).ConvertAll(static figure => figure.Head)));
    }

    /// Both who has struck and who was struck, if there is room for them; beside a thing, who stands near it.
    Vector2 Middle(Loss loss)
    {
        if (loss.Look is { } look) return WithNeighbour(MiddleOf(look));
        var victim = loss.At is { } at ? MiddleOf(at) : Hero;
        if (loss.By is not { } by) return victim;
        if (by == loss.At && by.GetComponentInParent<Figure>(includeInactive: true) == null) return WithNeighbour(victim);
        var half = (MiddleOf(by) - victim) / 2;
        return MathF.Abs(half.X) < size.X / 4 && MathF.Abs(half.Y) < size.Y / 4 ? victim + half : victim;
    }

    /// A blow throws figures into the air, while their place stays on the floor.
    static Vector2 MiddleOf(SceneObject thing) =>
        (thing.GetComponentInParent<CharacterParts>()?.SceneObject ?? thing).GetComponentInChildren<SkeletalAnimation>()?.Bounds.Center
            ?? thing.Transform.Position2D;

    Vector2 Hero => playerRuntime.KingCharacter.Alive()?.Center.Position2D ?? playerRuntime.Hero.Alive()?.Position2D ?? default;
}
