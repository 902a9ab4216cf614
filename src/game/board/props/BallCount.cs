namespace Lavafall;

/// A box that counts the balls that fall into it. Its bar tells how many it wants; when the last of them has come, the level is
/// won. Water runs out through its bottom, so that there is always room for gold.
public sealed class BoxCheckWin : GameComponent
{
    /// The heap comes up from so far below.
    const float Depth = 0.5f;
    /// What was lost on the way is told when the rest has been counted: so long nothing has rolled or fallen any more, or after the
    /// longer time, as a portal may keep it on its way for ever.
    const float SecondsToRest = 0.7f;
    internal const float SecondsToCount = 6;
    const float SecondsBetweenLooks = 0.1f, RestingSpeed = 0.5f;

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

    int count;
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

    /// More may still fall into it.
    internal static bool IsCounting => Runtime.Current.Scenes.FindFirst<BoxCheckWin>() is { isCheckWin: true }
        && Runtime.Current.Scenes.FindAll<Ball>().Exists(static ball => ball.Rig.Velocity.Length() > RestingSpeed);

    void CountToTheEnd(LossChannel loseLevel, Loss loss)
    {
        if (isLastCount) return;
        isLastCount = true;
        if (loss.At != null) LossPhoto.Keep(loss.At, null);
        StartRoutine(Count());

        IEnumerator Count()
        {
            var (end, rest) = (Time.Now + SecondsToCount, Time.Now + SecondsToRest);
            while (Time.Now < MathF.Min(end, rest))
            {
                yield return Wait.Seconds(SecondsBetweenLooks);
                if (IsCounting) rest = Time.Now + SecondsToRest;
            }
            if (count < numberToWin) loseLevel.Raise(loss);
        }
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.GetComponent<WaterCollision>() is not null) other.SceneObject.SetActive(false);
        if (other.SceneObject.GetComponentInParent<Ball>() is not { } ball) return;
        ball.SceneObject.SetActive(false);
        if (isLost || count >= numberToWin) return;
        count++;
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

    /// Nobody sees it fill up behind the words that tell why he has lost.
    void Close()
    {
        isLost = true;
        UI.SetActive(false);
    }

    void ShowCount()
    {
        progressUI.Value = (float)count / numberToWin;
        progressUIText.Value = $"{count}/{numberToWin}";
    }
}
