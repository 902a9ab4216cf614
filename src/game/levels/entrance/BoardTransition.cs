/*
 * Gathers the pieces of a board into shared lists and offers derived classes the steps to hide,
 * grow, shrink and bounce them. `startLevelEvent` leads to `Find`, which fills the lists but hides
 * nothing itself: a derived class calls `Hide` afterwards. `OnFinishTransitionLevel` leads to
 * `Show`, where the derived class brings its board in and then calls `GrowPieces`. Tweens passed
 * through `Keep` and sounds started by `Bounce` stay listed until `OnDestroyed` stops them.
 */
namespace Orvane.LevelSystem;

/// Hides what lies on a board until the hero has walked in, and lets it grow when the board has come. Each kind of board
/// says how it comes and goes.
public abstract class BoardTransition : GameComponent
{
    [Designer] SceneObject levelTemplate;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] protected ScriptableEventNoParam winLevelEvent;
    [Designer] protected float elementTransitionDuration;
    [Designer] float vibrateDuration;
    [Designer] float delayTimeVibratePinMapAfterShowingUp;
    [Designer] protected float timeWaitForElementHitPin;
    [Designer] float pinMapWallVibrateAltitude;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] protected Audio? soundElementHitPin;

    readonly List<Tween> tweens = [];
    readonly List<AudioHandle> audioHandles = [];
    protected readonly List<SpawnManager> spawnManagers = [];
    protected readonly List<Target> targets = [];
    protected readonly List<Bomb> bombs = [];

    protected SceneObject Level => levelTemplate;
    protected float VibrateDuration => vibrateDuration;

    protected override void OnCreated()
    {
        Listen(startLevelEvent, Find);
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), Show);
    }

    protected override void OnDestroyed()
    {
        // A tween left running would go on to move pieces and fire callbacks of a board that is
        // gone.
        CommonUtil.StopAllTweens(tweens);
        CommonUtil.StopAllSound(audioHandles, sfxStopEvent);
    }

    /// The level starts: `Collect` what belongs to this kind of board, and hide it.
    protected virtual void Find()
    {
        foreach (var part in EditorUtil.GetAllChildren(levelTemplate)) Collect(part);
    }

    /// <summary>
    /// An override adds its own kinds of piece and calls the base, or these three lists stay empty.
    /// </summary>
    protected virtual void Collect(SceneObject part)
    {
        Collect(part, spawnManagers);
        Collect(part, targets);
        Collect(part, bombs);
    }

    protected abstract void Show();

    protected virtual void Hide()
    {
        SetActive(spawnManagers, false);
        SetActive(targets, false);
        SetActive(bombs, false);
    }

    protected void GrowPieces()
    {
        foreach (var spawner in spawnManagers)
        {
            // The spawner comes on first, at its own size, because balls under an inactive parent
            // would grow unseen.
            spawner.SceneObject.SetActive(true);
            foreach (var ball in spawner.Transform.Children) Grow(ball, elementTransitionDuration);
        }
        foreach (var target in targets) Grow(target, elementTransitionDuration);
        foreach (var bomb in bombs) Grow(bomb, elementTransitionDuration);
    }

    /// What is not there yet comes in its own time.
    protected static void Collect<T>(SceneObject part, List<T> found) where T : EngineComponent
    {
        // `Find` has to run before `Hide`: once a piece is switched off, this test passes it over.
        if (part.ActiveSelf && part.GetComponent<T>() is { } piece) found.Add(piece);
    }

    protected static void SetActive<T>(List<T> pieces, bool active) where T : EngineComponent
    {
        foreach (var piece in pieces) piece.SceneObject.SetActive(active);
    }

    protected void Bounce(SceneObject wall, Audio? sound)
    {
        StartRoutine(CommonUtil.VerticalVibrate(wall.Transform, tweens, pinMapWallVibrateAltitude, vibrateDuration,
            delayTimeVibratePinMapAfterShowingUp));
        audioHandles.Add(sfxPlayEvent.Play(sound));
    }

    protected void Grow(EngineComponent piece, TweenOptions how)
    {
        if (piece == null) return;
        // The present scale is the goal, so a piece must be at full size when this is called. At
        // 0.5 it drops to 0 and grows back to 0.5; called again halfway, it would stop at 0.25.
        var scale = piece.Transform.LocalScale;
        piece.Transform.LocalScale = Vector3.Zero;
        piece.SceneObject.SetActive(true);
        Keep(Tween.Scale(piece.Transform, scale, how));
    }

    protected Tween Shrink(EngineComponent piece, TweenOptions how) =>
        piece == null ? default : Keep(Tween.Scale(piece.Transform, Vector3.Zero, how));

    /// It ends with the board.
    protected Tween Keep(Tween tween)
    {
        tweens.Add(tween);
        return tween;
    }
}
