namespace Lavafall;

/// A box that counts the balls that fall into it. Its bar is half full when the last one has come, and the rest runs by
/// itself; then the level is won.
public sealed class BoxCheckWin : GameComponent
{
    const float CountedPart = 0.5f;

    /// The heap comes up from so far below.
    const float Depth = 0.5f;

    [Designer] int numberToWin = 100;
    [Designer] float delayTimeWin = 2;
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
    bool isLost;

    protected override void OnCreated()
    {
        UI.SetActive(isCheckWin);
        Listen(loseLevelEvent, Close);
    }

    protected override void OnStarted()
    {
        UI.Transform.Position = UIPosition;
        Show(0);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.GetComponentInParent<Ball>() is not { } ball) return;
        ball.SceneObject.SetActive(false);
        if (isLost || count >= numberToWin) return;
        Show(++count * CountedPart / numberToWin);
        heap.SetActive(true);
        heap.Transform.LocalPosition = new(0, Depth * ((float)count / numberToWin - 1), 0);
        if (count < numberToWin) return;
        stopCountdownEvent.Alive()?.Raise();
        Tween.Custom(CountedPart, 1, delayTimeWin, Show, this);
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

    void Show(float part)
    {
        progressUI.Value = part;
        progressUIText.Value = $"{(int)(part * 100)}%";
    }
}
