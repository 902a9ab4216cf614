namespace Lavafall;

public sealed class PuzzleTarget : Target
{
    public void UpdateView(Sprite sprite)
    {
        if (Model is { } shown) shown.Sprite = sprite;
    }
}

/// A clue, which is gone when the popup about it opens.
public sealed class ClueTarget : Target
{
    [Designer] ScriptableEventNoParam showNewCluePopupEvent;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(showNewCluePopupEvent, Hide);
    }

    void Hide() => SceneObject.SetActive(false);
}
