namespace Orvane.SceneFlow;

/// Shows developers the errors of the game where they happen. It begins folded; once closed it stays away until the
/// next start.
public class InGameLogger : GameComponent
{
    [Designer] ObjectPoolingScrollView objectPoolingScrollView;
    [Designer] Button changeVisibilityButton, closeButton;
    [Designer] Text changeVisibilityText;

    /// What is longer is cut.
    [Designer] int maxTextCharacter;

    int count;

    protected override void OnCreated()
    {
        Log.Received += DisplayLog;
        changeVisibilityButton.OnClick.Add(ChangeVisibility);
        closeButton.OnClick.Add(Close);
        objectPoolingScrollView.ViewArea.SceneObject.SetActive(false);
    }

    protected override void OnDestroyed() => Log.Received -= DisplayLog;

    public void ChangeVisibility() => objectPoolingScrollView.ViewArea.SceneObject.SetActive(
        !objectPoolingScrollView.ViewArea.SceneObject.ActiveSelf);

    public void Close() => SceneObject.SetActive(false);

    /// An error of the console itself would be shown, fail again, and so on without end.
    void DisplayLog(LogLevel level, string text, EngineObject? about)
    {
        if (level != LogLevel.Error || objectPoolingScrollView.IsDrawing || IsOwn(about)) return;
        objectPoolingScrollView.AddItem(Line(text));
        changeVisibilityText.Value = $"{++count} errors";
    }

    static bool IsOwn(EngineObject? about) => ((about as EngineComponent)?.SceneObject ?? about as SceneObject)
        ?.GetComponentInParent<InGameLogger>(includeInactive: true) != null;

    /// Of an exception the first line.
    string Line(string text)
    {
        if (text.Contains("\n   at ")) text = text[..text.IndexOf('\n')];
        return text.Length > maxTextCharacter ? text[..maxTextCharacter] : text;
    }
}
