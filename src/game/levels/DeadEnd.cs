using System.Linq;

namespace Orvane.SceneFlow;

/// Part of a level with a board of pins: loses it when nothing good can come any more. That is so when no pin is left to
/// pull, or only some with which no order wins, sliders change nothing any more, nobody dies and nothing gets to where it
/// hasn't been, be it that the king walks up and down for ever. Sliders that may still change something blink then. A level
/// in which something comes by itself after a longer time does without it.
public sealed class DeadEnd : GameComponent
{
    const float SecondsBetweenLooks = 0.5f;

    /// Nobody who has died comes back, and nothing that has burnt: then only what he has thrown may still be in the air.
    const float SecondsToBeSure = 2.5f;

    /// Nobody pulls on for longer after that, nor for longer than twice the rest that it takes to believe it.
    const float SecondsInVain = 3.5f;

    /// The photo is taken after so much rest, and not while the hero's speech bubble still opens.
    const float SecondsToUnderstand = 0.5f;

    /// So long before it is given up, it is seen that all is lost, but not while something is still under way: sooner, who still wins would wonder.
    const float SecondsToGrieve = 0.65f, SecondsToSee = 0.05f;

    /// As if it were given up so soon, when what was needed has gone. Only a last pull may still do its work.
    const float SecondsToMiss = 1;

    /// Without news, when it isn't known.
    [Designer] float secondsToLoss = 2.5f;
    /// Without news, and after a move, when it is known that no order wins any more. Less only where `bench -- hopeless` agrees: a fuse may
    /// still burn, or the king think about his way.
    [Designer] float secondsToBelieve = 2;
    /// Who pulls on although the cause is lost needn't do so for ever, nor does who looks on while blows or waves go on. By then
    /// whatever was in the air has come down.
    [Designer] float secondsToLostCause = 3.5f;
    /// After the last pull, until whoever or whatever set off then has arrived.
    [Designer] float secondsToArrive = 5;
    /// With these no order wins any more. `bench -- hopeless` finds them.
    [Designer] LostCause[] lostCauses = [];
    /// With these only a slider helps, though a pin could be pulled to no good. The sliders then blink for who hesitates.
    [Designer] LostCause[] sliderTurns = [];
    /// What is still there; and what is gone, and what is still there.
    [Designer] LocaleText stillThereText, goneText;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] Round round;
    [Designer] LossChannel loseLevelEvent;

    readonly BoardNews news = new();
    readonly SliderTrials sliders = new();
    readonly HashSet<SceneObject> left = [];
    readonly MovesDone moves = new();
    List<PhaseLevelController> boards = [];
    Foreboding foreboding;
    LostCause? lostCause;
    SceneObject? lost, foreseen;
    float nextLook, lastNews, lastMove, lostSince;
    int countLeft;
    bool hasMoves, knowsLoads, hasLost;

    /// Then the level goes on when only harm is left, to see whether that is true.
    public bool IsOnTrial { get; set; }
    public bool HasGivenUp { get; private set; }

    /// It wouldn't wait any longer, if it knew that the cause is lost. Only on trial is that known all the time.
    public bool HasWaited => Rest >= Math.Min(secondsToLoss, secondsToBelieve);

    float Rest => Time.Now - lastNews;

    protected override void OnCreated()
    {
        foreboding = new(SceneObject);
        hasMoves = SceneObject.GetComponentsInChildren<IMove>(includeInactive: true).Exists(static move => move.Grip != Grip.Tap);
        boards = SceneObject.GetComponentsInChildren<PhaseLevelController>(includeInactive: true);
        Listen(userStartPlayEvent, NoteLoads);
        // A blast that has lost the level is photographed while it burns.
        foreach (var bomb in SceneObject.GetComponentsInChildren<Bomb>(includeInactive: true)) bomb.ActionExplosion += _ => nextLook = Time.Now;
    }

    protected override void OnStarted()
    {
        if (lostCauses.Concat(sliderTurns).Any(static cause => cause.CaresForMoves)) moves.Follow(SceneObject);
    }

    protected override void OnDisabled() => foreboding.End();

    protected override void OnDestroyed() => Spectacle.IsCauseLost = false;

    protected override void Tick()
    {
        // After this loss, the eye goes on from there.
        foreboding.Follow(round.IsOpen || hasLost && !round.IsSettled ? lost.Alive() : null, hasLost);
        moves.Look();
        // Not before the first move: until then the board may still be on its way. And where all is only tapped, that decides by
        // itself what comes of it, and takes its time.
        if (!round.IsOpen || !round.HasMoved || !hasMoves || Time.Now < nextLook) return;
        nextLook = Time.Now + SecondsBetweenLooks;
        var before = lost;
        lost = null;
        // A key has found its jail, or a meal the king: nobody wonders any more.
        if (SceneObject.GetComponentsInChildren<Container>().Exists(static place => place.IsWinning)) return;
        var canPull = FindLeft();
        if (left.Count != countLeft) (countLeft, lastMove) = (left.Count, Time.Now);
        NoteCause(FindCause());
        var hasChance = canPull || SceneObject.GetComponentInChildren<EnemySpawner>() != null;
        var isSlidersTurn = Array.Exists(sliderTurns, turn => turn.IsLost(left, moves));
        if (hasChance && lostCause == null && !IsOnTrial && !isSlidersTurn)
        {
            NoteNews();
            return;
        }
        var bodies = BoardNews.Movable(SceneObject);
        if (news.Look(SceneObject, bodies)) NoteNews();
        else sliders.Look(Time.Now, bodies);
        var hasWaited = lostCause != null ? HasWaited : Rest >= secondsToLoss;
        if (!hasWaited) nextLook -= SecondsBetweenLooks / 2;           // so that the wait begins when all rests
        // Nobody gives up beside a bomb that is about to go off.
        if (SceneObject.GetComponentsInChildren<Fuse>().Exists(static fuse => fuse.Burns)) return;
        if (lostCause != null || !hasChance && sliders.AreSpent) lost = WhatIsLost();
        if (lost == null || lost == before && HasRested(SecondsToUnderstand)) Foresee();
        if (MayStillHelp(Time.Now)) return;
        var isAtALoss = !hasChance && !sliders.AreSpent && SceneObject.GetComponentInChildren<KingCharacterMovement>() is { Wonders: true };
        if (!hasWaited && !IsSure(Time.Now) && !isAtALoss) return;
        if (Time.Now - lastMove < BoxCheckWin.SecondsToCount && BoxCheckWin.IsCounting) return;
        HasGivenUp |= lostCause != null;
        if (lostCause != null && !IsOnTrial) Lose(ELossReason.OnlyHarm);
        else if (!hasChance && sliders.AreSpent) Lose(ELossReason.DeadEnd);
        else if (!hasChance || isSlidersTurn && Rest >= secondsToLostCause) sliders.Blink();
    }

    /// The last pull, unless it comes long after the end.
    bool MayStillHelp(float now) => now - lastMove < secondsToBelieve
        && !(lostCause is { IsFinal: true } && now - lostSince >= MathF.Min(SecondsInVain, 2 * secondsToBelieve));

    /// Though something still moves. When only some pins are left, a last pull may have been the right one: then that has its time.
    bool IsSure(float now) => lostCause switch
    {
        null => false,
        { WaitsForRest: true } => now - MathF.Max(lostSince, lastMove) >= MathF.Max(secondsToLostCause, secondsToArrive),
        { IsFinal: true } => now - lostSince >= MathF.Min(secondsToLostCause, MathF.Min(SecondsToBeSure, 2 * secondsToBelieve)),
        _ => now - lostSince >= secondsToLostCause,
    };

    /// What it sees now, and whether it knows that nothing wins any more with that.
    public (IEnumerable<SceneObject> Left, bool IsLost) Look()
    {
        FindLeft();
        return (left, FindCause() != null);
    }

    /// The first mistake is told, also to who then makes others.
    LostCause? FindCause() => lostCause?.IsLost(left, moves) == true ? lostCause : Array.Find(lostCauses, cause => cause.IsLost(left, moves));

    /// Nothing as long as that isn't seen: the board comes to rest, or it will be given up at once though waves or enemies go on.
    SceneObject? WhatIsLost()
    {
        var end = Time.Now + SecondsToGrieve;
        var patience = lostCause switch { null => secondsToLoss, { WaitsForRest: true } => secondsToBelieve, _ => MathF.Min(secondsToBelieve, SecondsToMiss) };
        var isSeen = HasRested(MathF.Max(SecondsToSee, patience - SecondsToGrieve)) || lostCause is { WaitsForRest: false } && IsSure(end) && !MayStillHelp(end);
        return IsOnTrial || !isSeen ? null : InTheWay();
    }

    bool HasRested(float seconds) => Time.Now - MathF.Max(lastNews, lastMove) >= seconds;

    /// The photo of what will be told is taken while it can be seen.
    void Foresee()
    {
        if (lost == foreseen) return;
        foreseen = lost;
        if (lost != null) LossPhoto.Foresee(LossOf(lostCause != null ? ELossReason.OnlyHarm : ELossReason.DeadEnd, lost));
    }

    void Lose(ELossReason reason)
    {
        (hasLost, lost) = (true, InTheWay());
        loseLevelEvent.Raise(LossOf(reason, lost));
    }

    Loss LossOf(ELossReason reason, SceneObject? thing) => new(reason, lostCause?.Wreck ?? thing, thing, lostCause?.Say, Tell(thing));

    /// In words that are true of all boards.
    LossMessage? Tell(SceneObject? left) => LossWords.NameOf(left) is not { } name ? null
        : lostCause?.Missed is { } missed ? new(LossSpeaker.Thing, goneText, missed, name) : new(LossSpeaker.Thing, stillThereText, name);

    /// With the first move all still lies in its place.
    void NoteLoads()
    {
        if (knowsLoads) return;
        knowsLoads = true;
        foreach (var cause in lostCauses) cause.NoteLoads();
    }

    void NoteCause(LostCause? cause)
    {
        if (cause == lostCause) return;
        if (lostCause == null) lastNews = Time.Now;             // that the board rested before has nothing to do with it
        lostCause = cause;
        Spectacle.IsCauseLost = cause != null;
        lostSince = Time.Now;
        if (cause?.Wreck is { } wreck) LossPhoto.Keep(wreck, cause.Say);
    }

    void NoteNews()
    {
        lastNews = Time.Now;
        sliders.Forget(Time.Now);
    }

    /// What the player can pull or cut, and who stands against him. Whether something is left that leaves the board another
    /// one: a slider can be moved for ever. A pin on fire or in ice can't be pulled, and only what moves can change that.
    bool FindLeft()
    {
        left.Clear();
        var canPull = false;
        foreach (var move in SceneObject.GetComponentsInChildren<IMove>())
        {
            if (!move.IsLeft) continue;
            if (!move.IsOpen) lastMove = Time.Now;      // under way
            left.Add(move.SceneObject);
            if (IsForLater(move.SceneObject.Transform)) continue;
            if (move.Side != null) sliders.Notice(move);
            else canPull = true;
        }
        foreach (var enemy in SceneObject.GetComponentsInChildren<Enemy>())
            if (enemy.State != ECharacterState.LOSE && !BoardNews.IsSent(enemy.SceneObject)) left.Add(enemy.SceneObject);
        return canPull;
    }

    /// It belongs to a board along the road to which the king hasn't come.
    bool IsForLater(Transform thing) => boards.Exists(board => board.IsForLater(thing.Position2D));

    /// The enemy who still stands, best the one for whom it is too late, or else what the hero can't get to.
    SceneObject? InTheWay()
    {
        if (lostCause?.Thing is { } thing) return thing;
        var enemies = SceneObject.GetComponentsInChildren<Enemy>().FindAll(static enemy => enemy.State != ECharacterState.LOSE);
        return enemies.MaxBy(enemy => lostCause?.Names(enemy) == true)?.Center.SceneObject
            ?? SceneObject.GetComponentInChildren<Target>()?.SceneObject
            ?? SceneObject.GetComponentInChildren<Princess>()?.Center.SceneObject
            ?? SceneObject.GetComponentInChildren<BoxCheckWin>()?.SceneObject;
    }
}
