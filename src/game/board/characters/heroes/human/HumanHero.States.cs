/*
 * Sets his state and gives the matching orders to picture, sound and pet. Run, Slide, the scares
 * and the readiness to attack first ask Begins and do nothing if it refuses, while the idle
 * methods set IDLE without asking. Win is refused once the level is over for him. Tick then varies
 * the picture while he stays in IDLE or WIN.
 */
namespace Lavafall;

// What the human hero does, and what he refuses while he does something else.
public abstract partial class Player
{
    const float TimeToGetBored = 12;

    bool isSwitchingIdleAnimation = true;
    float timeElapsed, timeRandomIdle, timeRandomWin;

    public void Run()
    {
        if (!Begins(ECharacterState.MOVE)) return;
        MainCharacterSoundController.PlayRun();
        AnimationController.PlayRun();
        Pet?.Run();
    }

    public void Slide()
    {
        if (!Begins(ECharacterState.SLIDE)) return;
        AnimationController.PlaySlide();
        MainCharacterSoundController.PlaySlide();
    }

    public void Idle()
    {
        State = ECharacterState.IDLE;
        MainCharacterSoundController.PlayIdle();
        AnimationController.PlaySingleIdleAnimation();
        Pet?.Idle();
    }

    public void Scare()
    {
        if (!Begins(ECharacterState.AFRAID)) return;
        AnimationController.PlayAnimScare();
        MainCharacterSoundController.PlayScare();
    }

    /// He holds a bottle of holy water.
    public void IdleHolyWater()
    {
        State = ECharacterState.IDLE;
        AnimationController.PlayIdleHolyWater();
    }

    public void IdleSuperman()
    {
        // A win is not undone by idling: only the picture changes, and the state stays WIN.
        if (State == ECharacterState.WIN)
        {
            AnimationController.PlayWinSuperman();
            return;
        }
        State = ECharacterState.IDLE;
        AnimationController.PlayIdleSuperman();
    }

    public void SupermanReadyToAttack()
    {
        if (Begins(ECharacterState.PREPARE_ATTACK)) AnimationController.PlaySupermanReadyToAttack();
    }

    public void SupermanScare()
    {
        if (!Begins(ECharacterState.AFRAID)) return;
        AnimationController.PlayAnimSupermanScare();
        MainCharacterSoundController.PlayScare();
    }

    /// At the gate he waits for the player.
    public void HurryUp()
    {
        State = ECharacterState.IDLE;
        MainCharacterSoundController.PlayHurryUp();
        AnimationController.PlayIdleInExitGate();
        Pet?.Idle();
    }

    public void StopRun() => MainCharacterSoundController.StopRun();
    protected override void StopSteps() => StopRun();

    public virtual void Win()
    {
        // Keeps a lost hero from winning, and a second win signal from starting the picture and
        // sound again.
        if (IsOver) return;
        State = ECharacterState.WIN;
        MainCharacterSoundController.PlayWin();
        Rejoice();
        BeforePopup();
    }

    public void OnWinEvent()
    {
        // Done even if Win refuses, so no idle change follows the signal.
        StopSwitchingIdleAnimation();
        Win();
    }

    public void StopSwitchingIdleAnimation() => isSwitchingIdleAnimation = false;

    /// When he has waited or rejoiced in one way for long, he does it in another.
    protected override void Tick()
    {
        var look = AnimationController;
        if (State == ECharacterState.IDLE && !IsSuperman && isSwitchingIdleAnimation && look.IsMultiAnimIdle)
        {
            // Idle time adds up over separate rests to 12 s, and only then does the second clock
            // run. With a TimeRandomAnimIdle of 2.5 the first change comes after about 14.5 s, the
            // next ones after 2.5 s more, or later if PlayIdle has raised that value.
            if (timeElapsed < TimeToGetBored) timeElapsed += Engine.Time.Delta;
            else if ((timeRandomIdle += Engine.Time.Delta) > look.TimeRandomAnimIdle)
            {
                look.PlayIdle();
                timeRandomIdle = 0;
            }
        }
        else if (State == ECharacterState.WIN && look.IsMultiAnimWin
            && (timeRandomWin += Engine.Time.Delta) > look.TimeRandomAnimWin)
        {
            Rejoice();
            timeRandomWin = 0;
        }
    }

    /// <summary>
    /// A pet that is gone, inactive or disabled gets no orders.
    /// </summary>
    PetCharacter? Pet => PetCharacter is { IsActiveAndEnabled: true } pet ? pet : null;

    void Rejoice()
    {
        if (IsSuperman) AnimationController.PlayWinSuperman();
        else AnimationController.PlayWin();
    }
}
