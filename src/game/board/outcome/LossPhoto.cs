using System.Linq;

namespace Orvane.SceneFlow;

/// Takes a photo of what has decided a lost level, for the popup that tells why. What melts or goes off long before the level is
/// lost is photographed then.
public sealed class LossPhoto : GameComponent
{
    /// Whatever leaves a lost board waits so long: the photo shows it whole.
    internal const float SecondsUntilTaken = 0.7f;

    /// By then what goes for good has begun to, and no flash hides who was struck, or who stood beside a blast, and no smoke the frog
    /// that a spell has left. A wrong answer blows up right before a face, and a cloud hides the mouth that has swallowed somebody. And lava
    /// soon closes over a treasure.
    [Designer] float delay = 0.15f, delayInLava = 0.05f, delayAfterBlow = 0.3f, delayAfterBlast = 0.68f, delayAfterSpell = 0.6f, delayAfterAnswer = 0.95f;
    /// As wide as the popup's frame. More is shown when what it is of needs that.
    [Designer] Vector2 size = new(8.4f, 5.84f);
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] Round round;
    [Designer] PlayerRuntimeSetSO playerRuntime;

    /// After the loss, soon before the popup comes; after it is foreseen, while all is as it was; and after something has gone, before
    /// somebody beside it is a charred lump.
    const float Latest = 1.05f, LatestBefore = 0.7f, LatestOfWreck = 0.6f;

    /// The popup comes sooner for a death that has been seen for a while, and for a board that is given up.
    const float LatestWhenToldLate = 0.5f;

    /// Lava that has got a chest is so near.
    const float Beside = 1.5f;

    SceneObject? kept;
    /// What is kept was still whole then.
    bool isForeseen;

    /// The middle of what the last photo is of: there the eye goes, too.
    internal Vector2? Subject { get; private set; }

    /// Where a note on it hides nobody.
    internal Vector2 FreeCorner { get; private set; }

    /// Something has gone for good. If the level is lost with it, this is the photo, and these are the words. What goes off when all is
    /// over has decided nothing.
    internal static void Keep(SceneObject thing, LocaleText? words)
    {
        if (Runtime.Current.Scenes.FindFirst<LossPhoto>() is not { round.IsOpen: true } photo) return;
        (photo.kept, photo.isForeseen) = (thing, false);
        var (place, blast) = (thing.Transform.Position2D, thing.GetComponentInParent<Bomb>(includeInactive: true)?.Reach ?? 0);
        photo.StartRoutine(photo.TakeWhenSeen(Things, blast > 0 ? photo.delayAfterBlow : photo.delay, LatestOfWreck));

        (List<Rect>, List<Rect>) Things()
        {
            var (told, others) = PhotoSubjects.Of(place, words, photo.Hero, blast);
            var first = told[0];
            // A blast tells more than somebody far below it.
            if (blast > 0) told.RemoveAll(thing => !PhotoFrame.Holds(first.Encapsulate(thing), photo.size));
            return (told, others);
        }
    }

    /// All is lost, and whoever has been struck down still lies there: soon he is gone, and it grows dark. If the level is lost like that,
    /// this is the photo.
    internal static void Foresee(Loss loss)
    {
        if (Runtime.Current.Scenes.FindFirst<LossPhoto>() is not { round.IsOpen: true } photo || loss.At == null || loss.At == photo.kept) return;
        (photo.kept, photo.isForeseen) = (loss.At, true);
        photo.TakeSoon(loss, 0, LatestBefore);
    }

    protected override void OnEnabled()
    {
        Listen(loseLevelEvent, Show);
        Listen(startLevelEvent, () =>
        {
            StopAllRoutines();
            (kept, Subject) = (null, null);
        });
    }

    void Show()
    {
        var loss = round.Loss;
        // A chest that was out of reach may have burnt since.
        if (loss.Look == null && loss.At != null && loss.At == kept && (loss.IsGivenUp || !isForeseen)) return;
        TakeSoon(loss, DelayAfter(loss), loss.IsGivenUp ? LatestWhenToldLate : MathF.Max(Latest - SinceDeath(loss), LatestWhenToldLate));
    }

    static float SinceDeath(Loss loss) =>
        loss.At?.GetComponentInParent<Figure>(includeInactive: true) is { IsDead: true } victim ? Time.Now - victim.TimeOfDeath : 0;

    /// In place of one that was still to come.
    void TakeSoon(Loss loss, float wait, float atMost)
    {
        StopAllRoutines();
        StartRoutine(TakeWhenSeen(() => PhotoSubjects.Of(loss, Hero), wait, atMost));
    }

    /// Not while a pin or a stone hides the face of somebody who may be on it, or a coin what a sign says.
    IEnumerator TakeWhenSeen(Func<(List<Rect> Told, List<Rect> Others)> things, float wait, float atMost)
    {
        var latest = Time.Now + atMost;
        yield return Wait.Seconds(wait);
        var (told, others) = things();
        told.AddRange(others);
        yield return Wait.Until(() => Time.Now >= latest || !IsHidden(told));
        Take(things());
    }

    static bool IsHidden(List<Rect> things) =>
        Figures.Exists(figure => figure.IsHidden && IsAmong(things, figure.Head))
        || Runtime.Current.Scenes.FindAll<BoardCanvas>().Exists(sign => IsAmong(things, sign.Bounds) && Physics.OverlapPoint(sign.Bounds.Center, Layers.Mask("Ball")) != null);

    static bool IsAmong(List<Rect> things, Rect one) => things.Exists(area => area.Contains(one.Center));

    /// A slime has no head that could be cut off or hidden.
    static List<HeadRoom> Figures => Runtime.Current.Scenes.FindAll<HeadRoom>().FindAll(static figure => figure.Enabled);

    float DelayAfter(Loss loss) =>
        loss.At?.GetComponentInParent<FrogTransformability>(includeInactive: true) is { IsFrogTransformed: true } ? delayAfterSpell
        : loss.Reason is ELossReason.WrongAnswer or ELossReason.Swallowed ? delayAfterAnswer
        : loss is { Reason: ELossReason.Treasure, At: { } treasure } && LavaCollision.DropsAt(treasure.Transform.Position2D, Beside) > 0 ? delayInLava
        : loss.Reason is ELossReason.Bomb or ELossReason.Mine ? delayAfterBlast
        : loss.At?.GetComponentInParent<Figure>() is { IsDead: true } ? delayAfterBlow : delay;

    void Take((List<Rect> Told, List<Rect> Others) things)
    {
        if (things.Told.Count == 0) return;
        var scene = new PhotoScene
        {
            Heads = Figures.ConvertAll(static figure => figure.Head), Uncut = PhotoSubjects.Uncut, Company = PhotoSubjects.Moves,
            Details = PhotoSubjects.Details, IsRoom = IsRoom, View = View,
        };
        var (photo, area) = PhotoFrame.Of(things.Told, things.Others, size, scene);
        Subject = area.Center;
        FreeCorner = PhotoCorner.Free(photo, [.. scene.Heads, .. scene.Uncut, .. things.Told]);
        BoardPhoto.Take(photo, [.. Figures.SelectMany(static figure => figure.Face)]);
    }

    static Rect? View => Camera.Main is { } eye ? Rect.FromCorners(eye.ScreenToWorld(default), eye.ScreenToWorld(new(Screen.Width, Screen.Height))) : null;

    /// Under the open sky, there is none.
    static bool IsRoom(Vector2 place) => Runtime.Current.Scenes.FindFirst<Walls>() is { } walls && walls.Surround(place);

    SceneObject? Hero => playerRuntime.KingCharacter.Alive()?.Center.SceneObject ?? playerRuntime.Hero.Alive()?.SceneObject;
}
