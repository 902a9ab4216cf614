/*
 * Runs one big box from its drop-in to its departure. Open resets the picture and starts Unwrap,
 * which grows the box, opens it, shows the coins and then the button. A tap or the end of the wait
 * leads to Claim, which calls `claim` at once; SlideAway follows a second later and calls `closed`
 * when the box is off the screen. The coins themselves are given by the caller's `claim`, not
 * here.
 */
namespace Orvane.SceneFlow;

/// A big box drops in before everything else, opens, and gives its coins when the player takes them, or by itself.
public class BigRewardShow : GameComponent
{
    const float TimeToTake = 2;

    /// <summary>
    /// Indexed by the milestone given to Open, so each big box needs its entry here, in the same
    /// order.
    /// </summary>
    static readonly string[] skins = ["Blue", "Green", "Red", "Violet"];

    [Designer] Image bigRewardFadeBackground;
    [Designer] UIRect bigRewardContainer;
    [Designer] SkeletalGraphic bigReward;
    [Designer] Text textBigReward;
    [Designer] Button buttonClaimBigReward;
    [Designer] ScriptableEventAudio sfxPlay;
    [Designer] Audio openGiftAudio;
    [Designer] float transitionTime = 0.8f;

    Action? claim, closed;
    float shade;

    public Vector2 Place => bigReward.Transform.Position2D;

    protected override void OnCreated()
    {
        // Kept because SlideAway fades the background to 0; Open puts this value back.
        shade = bigRewardFadeBackground.Color.A;
        buttonClaimBigReward.OnClick.Add(Claim);
    }

    public void Open(int milestone, int coins, Action claim, Action closed)
    {
        SceneObject.SetActive(true);
        (this.claim, this.closed) = (claim, closed);
        bigRewardFadeBackground.Color = bigRewardFadeBackground.Color with { A = shade };
        bigRewardContainer.AnchoredPosition = Vector2.Zero;
        textBigReward.Value = $"+{coins}";
        textBigReward.SceneObject.SetActive(false);
        buttonClaimBigReward.SceneObject.SetActive(false);
        bigReward.InitialSkinName = skins[milestone];
        bigReward.Play("close");
        StartRoutine(Unwrap());
    }

    IEnumerator Unwrap()
    {
        yield return Grow(bigRewardContainer, 0.5f);
        bigReward.Play("open");
        sfxPlay.Play(openGiftAudio);
        yield return Wait.Seconds(bigReward.Duration("open"));
        bigReward.Play("idle", loop: true);
        textBigReward.SceneObject.SetActive(true);
        yield return Wait.Seconds(1);
        buttonClaimBigReward.SceneObject.SetActive(true);
        Grow(buttonClaimBigReward.Transform, 0.3f);
        yield return Wait.Seconds(TimeToTake);
        // A tap has already hidden the button, so the active button means that nobody has claimed
        // yet.
        if (buttonClaimBigReward.SceneObject.ActiveSelf) Claim();
    }

    /// <summary>
    /// Starts the growing at once; the result is only for a routine that wants to wait until it
    /// ends.
    /// </summary>
    static object Grow(Transform what, float seconds)
    {
        what.LocalScale = new(0, 0, 1);
        Tween.Scale(what, 1, seconds);
        return Wait.Seconds(seconds);
    }

    void Claim()
    {
        buttonClaimBigReward.SceneObject.SetActive(false);
        claim?.Invoke();
        After(1, SlideAway);
    }

    void SlideAway()
    {
        Tween.Alpha(bigRewardFadeBackground, 0, transitionTime);
        Tween.AnchoredPositionY(bigRewardContainer, Screen.Height, transitionTime).OnComplete(() =>
        {
            SceneObject.SetActive(false);
            closed?.Invoke();
        });
    }
}
