/*
 * Maps what the hero does to animation names set in the designer, and plays them through the
 * inherited PlayAnim. Where a name stands for a light, the method also raises the torch or
 * flashlight event, so name and signal must be kept in step. PlayIdle and PlayWin may draw from
 * several names, and Player's Tick reads the TimeRandom values to know when to ask again. The
 * deaths by fire and by a striking blow also plan his fall, which is settled only after a delay.
 */
namespace Lavafall;

/// The animations of the human hero, one operation for each. A name that is left out changes nothing. Some tell his
/// torch or flashlight to go on or off.
public class MainCharacterAnimation : FigureLook
{
    /// From a blow, or from the first flame, until he falls on his back.
    const float SecondsToFall = 0.2f, SecondsToBurn = 0.9f;

    /// <summary>
    /// Fixed names, compared in OnCreated and PlayIdle. The field lantern_On only begins with the
    /// same value and can be set otherwise in the designer.
    /// </summary>
    const string LanternOn = "Lantern_On", LanternOff = "Lantern_Off";

    [Designer] string animIdle = "";
    [Designer] string animIdleHolyWater = "";
    [Designer] bool isMultiAnimIdle;
    [Designer] List<string> listAnimIdleAdds = [];
    /// <summary>
    /// A lower bound: PlayIdle raises it when it draws a longer animation, and it isn't lowered
    /// again there.
    /// </summary>
    [Designer] float timeRandomAnimIdle = 2.5f;
    [Designer] string animWin = "";
    [Designer] bool isMultiAnimWin;
    [Designer] List<string> listAnimWinAdds = [];
    [Designer] float timeRandomAnimWin = 2.5f;
    [Designer] string animLose = "";
    [Designer] string animRun = "";
    [Designer] string animDieBomb = "";
    [Designer] string animStun = "";
    [Designer] string animTakePhoto = "";
    [Designer] string animScareBat = "";
    [Designer] string animCollectClue = "";
    [Designer] string animWinWithClue = "";
    [Designer] string animPushBack = "";
    [Designer] string animSlide = "";
    [Designer] string animCollectCoin = "";
    [Designer] string animAttack = "";
    [Designer] string animDieFromAttack = "";
    [Designer] string animDiePoisoning = "";
    [Designer] string animDieStabbed = "";
    [Designer] string animIdleInExitGate = "";
    [Designer] string animScare = "";
    [Designer] string animFreeze = "";
    [Designer] string animIdleSuperman = "";
    [Designer] string animFlySuperman = "";
    [Designer] string animSupermanReadyToAttack = "";
    [Designer] string animAttackSuperman = "";
    [Designer] string animRangedAttackSuperman = "";
    [Designer] string animWinSuperman = "";
    [Designer] string animLoseSuperman = "";
    [Designer] string animDieFromAttackSuperman = "";
    [Designer] string animDiePoisoningSuperman = "";
    [Designer] string animStunAfterBeingAttackedSuperman = "";
    [Designer] string animSupermanScare = "";
    [Designer] string animLoseSuperpower = "";
    /// With these his lights go on.
    [Designer] string flashlight_on = "flashlight_on";
    [Designer] string lantern_On = LanternOn;
    [Designer] string win_with_torch_animation = "win_with_torch";
    [Designer] List<string> listMovingWithTorchAnimations = [];
    /// These play once, whoever asks.
    [Designer] List<string> listNoLoopAnim = [];
    /// Burn with him.
    [Designer] SceneObject? flames;
    [Designer] ScriptableEventBool? lightUpTorchEvent;
    [Designer] ScriptableEventBool? switchFlashlightEvent;

    /// He burns.
    public static event Action? loseByLavaEvent;

    public bool IsMultiAnimIdle => isMultiAnimIdle;
    public float TimeRandomAnimIdle => timeRandomAnimIdle;
    public bool IsMultiAnimWin => isMultiAnimWin;
    public float TimeRandomAnimWin => timeRandomAnimWin;
    public string AnimIdle { get => animIdle; set => animIdle = value; }
    public string AnimWin { get => animWin; set => animWin = value; }
    public string AnimRun { get => animRun; set => animRun = value; }
    public string AnimDieFromAttack { get => animDieFromAttack; set => animDieFromAttack = value; }

    /// One of his ways to wait. The next comes when the longest of them would be over.
    public void PlayIdle()
    {
        var idle = isMultiAnimIdle ? Any(animIdle, listAnimIdleAdds) : animIdle;
        PlayAnim(idle, true);
        if (isMultiAnimIdle)
        {
            // Raised for on and off alike, so that a light from the way he waited before goes out
            // when the new one has none.
            switchFlashlightEvent.Alive()?.Raise(idle == flashlight_on);
            LightTorch(idle == LanternOn);
            // With 2.5 here, an idle of 4 s makes it 4, and a later one of 1 s leaves it at 4. So
            // Player's Tick doesn't cut a long one short.
            timeRandomAnimIdle = Math.Max(timeRandomAnimIdle, GetAnimationDuration(idle));
        }
        // Goes by the first name, not by the drawn one, and comes last, so it has the last word
        // over the torch signal above.
        if (animIdle == lantern_On) LightTorch(true);
    }

    public void PlaySingleIdleAnimation()
    {
        // Plays the first name without a draw and leaves the flashlight as it is; the variety
        // comes later, from PlayIdle.
        PlayAnim(animIdle, true);
        if (animIdle == lantern_On) LightTorch(true);
    }

    public void PlayWin()
    {
        // The first name decides about the torch, even if one of the others is drawn below.
        if (animWin == win_with_torch_animation) LightTorch(true);
        PlayAnim(isMultiAnimWin ? Any(animWin, listAnimWinAdds) : animWin, true);
    }

    public void PlayRun()
    {
        PlayAnim(animRun, true);
        // Asks by the current name, so a run set through AnimRun lights the torch only if it is in
        // the list too.
        if (listMovingWithTorchAnimations.Contains(animRun)) LightTorch(true);
    }

    public void PlayDieBomb()
    {
        PlayAnim(animDieBomb);
        flames.Alive()?.SetActive(true);
        loseByLavaEvent?.Invoke();
        // He burns for 0.9 s before it is settled how he goes down; the flames and the event don't
        // wait for that.
        FallAfter(SecondsToBurn);
    }

    public void PlayAnimScare()
    {
        PlayAnim(animScare, true);
        LightTorch(false);
    }

    public void PlayAnimLoseSuperpower()
    {
        PlayAnim(animLoseSuperpower, true);
        LightTorch(false);
    }

    public void PlayLose() => PlayAnim(animLose, true);
    public void PlayIdleHolyWater() => PlayAnim(animIdleHolyWater, true);
    public void PlayAnimScareBat() => PlayAnim(animScareBat, true);
    public void PlaySlide() => PlayAnim(animSlide, true);
    public void PlayTakePhoto() => PlayAnim(animTakePhoto);
    public void PlayStun() => PlayAnim(animStun, true);
    public void PlayCollectCoin() => PlayAnim(animCollectCoin);
    public void PlayCollectClue() => PlayAnim(animCollectClue);
    public void PlayWinWithClue() => PlayAnim(animWinWithClue, true);
    /// <summary>
    /// Only the picture, with no fall planned, for a hero whom the blow throws back. PlayStruckDown
    /// adds the fall for one who drops where he stands.
    /// </summary>
    public void PlayDieFromAttack() => PlayAnim(animDieFromAttack);

    internal void PlayStruckDown()
    {
        PlayDieFromAttack();
        FallAfter(SecondsToFall);
    }

    /// On his back, or he sinks down where somebody or a wall is behind him.
    void FallAfter(float seconds) => After(seconds, () =>
    {
        // Built inside the delayed call, so the room is judged when he falls and not when he was
        // hit. If Make succeeds, nothing more is played here.
        if (!new RoomToFall(skeleton, Transform).Make()) ShowDead(() => PlayAnim(SinkDown));
    });

    public void PlayDieFromPoison() => PlayAnim(animDiePoisoning, true);
    public void PlayDieStabbed() => PlayAnim(animDieStabbed);
    public void PlayFreeze() => PlayAnim(animFreeze);
    /// <summary>
    /// The callback is handed to PlayAnim, so the caller learns of the end from there and needs no
    /// clock of his own.
    /// </summary>
    public void PlayAttack(Action? onComplete) => PlayAnim(animAttack, false, onComplete);
    public void PlayIdleInExitGate() => PlayAnim(animIdleInExitGate, true);
    public void PlayAnimPushBack() => PlayAnim(animPushBack);
    public void PlayIdleSuperman() => PlayAnim(animIdleSuperman, true);
    public void PlayRunSuperman() => PlayAnim(animFlySuperman, true);
    public void PlayAttackSuperman(Action? onComplete) => PlayAnim(animAttackSuperman, false, onComplete);
    public void PlayRangedAttackSuperman(Action? onComplete) => PlayAnim(animRangedAttackSuperman, false, onComplete);
    public void PlayWinSuperman() => PlayAnim(animWinSuperman, true);
    public void PlayLoseSuperman() => PlayAnim(animLoseSuperman, true);
    public void PlayStunAfterBeingAttackedSuperman() => PlayAnim(animStunAfterBeingAttackedSuperman, true);
    public void PlayDieFromAttackSuperman() => PlayAnim(animDieFromAttackSuperman);
    public void PlayDiePoisoningSuperman() => PlayAnim(animDiePoisoningSuperman, true);
    public void PlaySupermanReadyToAttack() => PlayAnim(animSupermanReadyToAttack, true);
    public void PlayAnimSupermanScare() => PlayAnim(animSupermanScare, true);

    /// <summary>
    /// A name in the list plays once even where the call passes true.
    /// </summary>
    protected override bool PlaysOnce(string name) => listNoLoopAnim.Contains(name);

    public float GetRunAnimationDuration() => GetAnimationDuration(animRun);
    public float GetSlideAnimationDuration() => GetAnimationDuration(animSlide);
    public float GetAttackAnimationDuration() => GetAnimationDuration(animAttack);
    public float GetSupermanRangedAttackAnimationDuration() => GetAnimationDuration(animRangedAttackSuperman);
    /// <summary>
    /// Player waits this long after a powered-up blow before he shows the superman stunned.
    /// </summary>
    public float GetDieFromAttackSupermanDuration() => GetAnimationDuration(animDieFromAttackSuperman);

    /// His lantern is lit by its signal, not by the way he waits.
    protected override void OnCreated()
    {
        // Changes only a name that is exactly LanternOn at creation. One given later through
        // AnimIdle stays, and then lights the torch if it equals lantern_On.
        if (animIdle == LanternOn) animIdle = LanternOff;
    }

    /// <summary>
    /// The draw is one larger than the list, as 0 stands for the first name. With two others, 0
    /// gives first, 1 gives others[0] and 2 gives others[1]; an empty list leaves only 0. The upper
    /// end of Range has to be exclusive, or the index would run past the list.
    /// </summary>
    static string Any(string first, List<string> others) =>
        Dice.Range(0, others.Count + 1) is > 0 and var other ? others[other - 1] : first;

    /// <summary>
    /// Without a living event the signal is dropped and only the animation plays.
    /// </summary>
    void LightTorch(bool isLit) => lightUpTorchEvent.Alive()?.Raise(isLit);
}

/// A hero whom the player steers also crawls and falls.
public sealed class MainCharacterLevelPlatformerAnimation : MainCharacterAnimation
{
    [Designer] string animIdleCrawl = "";
    [Designer] string animCrawl = "";
    [Designer] string animFall = "";

    /// <summary>
    /// Like the other two here it passes true, so it goes on until another is played, unless
    /// listNoLoopAnim holds its name.
    /// </summary>
    public void PlayIdleCrawl() => PlayAnim(animIdleCrawl, true);
    public void PlayCrawl() => PlayAnim(animCrawl, true);
    public void PlayFall() => PlayAnim(animFall, true);
}
