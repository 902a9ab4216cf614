namespace Lavafall;

/// A box that counts the balls that fall into it. Its bar tells how many it wants; when the last of them has come, the level is
/// won. Full of water, it has room for nothing else.
public sealed class BoxCheckWin : GameComponent
{
    /// The heap comes up from so far below.
    const float Depth = 0.5f;
    const int DropsToFill = 30;
    /// What was lost on the way is told when the rest has been counted: so long nothing has come any more, or after the longer time.
    const float SecondsBetweenBalls = 0.7f, SecondsToCount = 2;

    [Designer] int numberToWin = 100;
    [Designer] float delayTimeWin = 0.5f;
    /// Shows how much has fallen in.
    [Designer] SceneObject heap;
    [Designer] SceneObject UI;
    /// On the screen, wherever the box stands.
    [Designer] Vector3 UIPosition;
    [Designer] Slider progressUI;
    [Designer] Text progressUIText;
    /// Off: it only swallows.
    [Designer] bool isCheckWin = true;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventNoParam? stopCountdownEvent;

    int count, drops;
    float lastBall;
    bool isLost, isLastCount;

    protected override void OnCreated()
    {
        UI.SetActive(isCheckWin);
        Listen(loseLevelEvent, Close);
    }

    protected override void OnStarted()
    {
        UI.Transform.Position = UIPosition;
        ShowCount();
    }

    /// Too few are left to fill it. Who fills it all the same has won.
    internal static void LoseAfterCount(LossChannel loseLevel, Loss loss)
    {
        if (Runtime.Current.Scenes.FindFirst<BoxCheckWin>() is { isCheckWin: true } box) box.CountToTheEnd(loseLevel, loss);
        else loseLevel.Raise(loss);
    }

    void CountToTheEnd(LossChannel loseLevel, Loss loss)
    {
        if (isLastCount) return;
        isLastCount = true;
        if (loss.At != null) LossPhoto.Keep(loss.At, null);
        StartRoutine(Count());

        IEnumerator Count()
        {
            var end = Time.Now + SecondsToCount;
            while (Time.Now < end && (lastBall == 0 || Time.Now < lastBall + SecondsBetweenBalls)) yield return null;
            if (count < numberToWin) loseLevel.Raise(loss);
        }
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (IsWater(other)) drops++;
        if (drops >= DropsToFill || other.SceneObject.GetComponentInParent<Ball>() is not { } ball) return;
        ball.SceneObject.SetActive(false);
        if (isLost || count >= numberToWin) return;
        count++;
        lastBall = Time.Now;
        ShowCount();
        heap.SetActive(true);
        heap.Transform.LocalPosition = new(0, Depth * ((float)count / numberToWin - 1), 0);
        if (count < numberToWin) return;
        stopCountdownEvent.Alive()?.Raise();
        After(delayTimeWin, () =>
        {
            if (isCheckWin) winLevelEvent.Raise();
            UI.SetActive(false);
        });
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (IsWater(other)) drops--;
    }

    /// Nobody sees it fill up behind the words that tell why he has lost.
    void Close()
    {
        isLost = true;
        UI.SetActive(false);
    }

    static bool IsWater(Collider other) => other.SceneObject.GetComponent<WaterCollision>() is not null;

    void ShowCount()
    {
        progressUI.Value = (float)count / numberToWin;
        progressUIText.Value = $"{count}/{numberToWin}";
    }
}
