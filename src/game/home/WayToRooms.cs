namespace Orvane.SceneFlow;

/// At one level a hand points at the way to the castle's rooms. What would lead elsewhere rests until that has been
/// tapped.
public class Tutorial : GameComponent
{
    const int LevelIndex = 3;

    [Designer] Home home;
    [Designer] IntVariable currentLevelIndex;
    [Designer] Transform tutorialHand;

    /// Behind the button, and behind those that rest.
    [Designer] string popupAreaTask;
    [Designer] readonly string[] others = [];

    /// From the button, in world units.
    [Designer] Vector3 offset = new(0.3f, -0.5f, 0);

    readonly List<Button> resting = [];
    Button? buttonTask;

    public bool IsShown => buttonTask != null;

    protected override void OnCreated() => tutorialHand.SceneObject.SetActive(false);

    /// False when it isn't needed.
    public bool Begin()
    {
        if (currentLevelIndex.Value != LevelIndex) return false;
        if (ButtonOf(popupAreaTask) is not { IsInteractable: true } task) return false;
        foreach (var other in others)
            if (ButtonOf(other) is { Interactable: true } button && button != task)
            {
                button.Interactable = false;
                resting.Add(button);
            }
        buttonTask = task;
        buttonTask.OnClick.Add(End);
        tutorialHand.SceneObject.SetActive(true);
        tutorialHand.Position = buttonTask.Transform.Position + offset;
        return true;
    }

    void End()
    {
        buttonTask!.OnClick.Remove(End);
        buttonTask = null;
        tutorialHand.SceneObject.SetActive(false);
        foreach (var button in resting) button.Interactable = true;
        resting.Clear();
    }

    Button? ButtonOf(string target) => home.Scene?.Find(target)?.GetComponent<Button>();
}
