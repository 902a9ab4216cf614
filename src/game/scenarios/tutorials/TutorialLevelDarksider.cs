/*
 * Runs a looping scene on timers and tweens. The start event calls Throw, which plays the attack
 * and then LetGo; when the bottle's flight ends, Defeat breaks it, and a pause later BeginAnew
 * restores the figures and calls Throw again. A round lasts 1.5 + 0.55 + 0.6 + 3 = 5.65 seconds.
 * Close, on the button, slides the panel out and switches the object off.
 */
namespace Lavafall;

/// Shows over the board what defeats the darksider: the explorer throws a bottle at him, and he goes up in smoke, again and
/// again. Who has understood goes on at once. Not for players who have been through all levels.
public sealed class TutorialLevelDarksider : GameComponent, IExplains
{
    const float SecondsToThrow = 1.5f, SecondsToLetGo = 0.55f, FlightSeconds = 0.6f, TurnSeconds = 1;
    const float SecondsToVanish = 1, SmokeSeconds = 1.2f, SecondsToClose = 0.7f;
    const float SecondsToRejoice = 3, SecondsToComeBack = 0.4f;
    /// Parts of the screen: from the thrower's feet to the bottle, and how far before the darksider it breaks.
    static readonly Vector2 overHand = new(0.1f, 0.3f);
    const float BeforeHim = 0.1f;
    const string Idle = "idle";

    [Designer] UIRect canvas;
    [Designer] UIRect container;
    [Designer] Image background;
    [Designer] Image bottle;
    [Designer] SkeletalGraphic mainCharacterSkeleton;
    [Designer] SkeletalGraphic darksiderSkeleton;
    [Designer] UIRect mainCharacter;
    [Designer] UIRect darksider;
    [Designer] UIRect darkSmokeFx;
    [Designer] Button gotItButton;
    [Designer] ParticleSystem fx;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundBottleBreak;
    /// As the hero's figure knows them.
    [Designer] string animAttack = "Attack";
    [Designer] string animWin = "Win3";

    /// <summary>
    /// Holds the tweens of all rounds and of the closing, so that destruction can stop whichever
    /// still run.
    /// </summary>
    readonly List<Tween> tweens = [];

    public Button GotItButton => gotItButton;

    protected override void OnCreated()
    {
        if (UserData.IsLoopLevel)
        {
            // Returns before the event is heard, so no round begins on an object that is going.
            SceneObject.Destroy();
            return;
        }
        bottle.SceneObject.SetActive(false);
        gotItButton.OnClick.Add(Close);
        Listen(startLevelEvent, Throw);
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    public void Throw() => After(SecondsToThrow, () =>
    {
        mainCharacterSkeleton.PlayOnly(animAttack);
        After(SecondsToLetGo, LetGo);
    });

    public void Close()
    {
        // A second tap during the slide would start the closing tweens twice.
        gotItButton.Interactable = false;
        tweens.Add(Tween.LocalPositionY(container, canvas.Rect.Height, SecondsToClose)
            .OnComplete(() => SceneObject.SetActive(false)));
        tweens.Add(Tween.Alpha(background, 0, SecondsToClose));
    }

    void LetGo()
    {
        var room = canvas.Rect.Size;
        var flight = bottle.Transform;
        flight.LocalPosition = new(mainCharacter.LocalPosition.XY() + room * overHand, 0);
        bottle.SceneObject.SetActive(true);
        tweens.Add(Tween.Rotation(flight, new(0, 0, 90), TurnSeconds));
        // Linear, and aimed short of him by a tenth of the canvas width: with a width of 1000 and
        // him at 300, it breaks at 200.
        tweens.Add(Tween.LocalPositionX(flight, darksider.LocalPosition.X - room.X * BeforeHim, (FlightSeconds, Ease.Linear))
            .OnComplete(() => Defeat(room.X)));
    }

    void Defeat(float width)
    {
        mainCharacterSkeleton.PlayOnly(animWin, loop: true);
        // Moved out beside the bottle, because a child of it would vanish when the bottle is
        // switched off below.
        fx.Transform.Parent = bottle.Transform.Parent;
        fx.Play();
        bottle.SceneObject.SetActive(false);
        sfxPlayEvent.Raise(soundBottleBreak);
        tweens.Add(Tween.Alpha(darksiderSkeleton, 0, SecondsToVanish));
        tweens.Add(Tween.LocalPositionX(darkSmokeFx, width, SmokeSeconds));
        // Must outlast the fade, the smoke's 1.2 seconds and the rest of the bottle's turn, or
        // those tweens would overwrite what BeginAnew resets.
        After(SecondsToRejoice, BeginAnew);
    }

    void BeginAnew()
    {
        mainCharacterSkeleton.PlayOnly(Idle, loop: true);
        bottle.Transform.LocalEulerAngles = default;
        darkSmokeFx.LocalPosition = darksider.LocalPosition;
        tweens.Add(Tween.Alpha(darksiderSkeleton, 1, SecondsToComeBack));
        Throw();
    }
}
