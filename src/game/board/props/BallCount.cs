namespace Lavafall;

/// A box that counts the balls that fall into it. Its bar tells how many it wants; when the last of them has come, the level is
/// won. Full of water, it has room for nothing else.
public sealed class BoxCheckWin : GameComponent
{
    /// The heap comes up from so far below.
    const float Depth = 0.5f;
    const int DropsToFill = 30;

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
    bool isLost;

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

    protected override void OnTriggerEnter(Collider other)
    {
        if (IsWater(other)) drops++;
        if (drops >= DropsToFill || other.SceneObject.GetComponentInParent<Ball>() is not { } ball) return;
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
