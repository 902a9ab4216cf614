namespace Lavafall;

// Questions with a few answers to choose from, one question after the other.

/// Shows the questions in their order. Each hides itself when it has been answered.
public sealed class ChooseObjectUI : GameComponent
{
    [Designer] SceneObject[] chooseSteps = [];
    [Designer] ScriptableEventNoParam displayNextStepEvent;

    int currentStepIndex;

    protected override void OnStarted()
    {
        Listen(displayNextStepEvent, DisplayNextStep);
        for (var step = 0; step < chooseSteps.Length; step++) chooseSteps[step].SetActive(step == 0);
    }

    public void DisplayNextStep()
    {
        if (currentStepIndex + 1 >= chooseSteps.Length)
        {
            Log.Warning($"{Name} has shown the last of its {chooseSteps.Length} questions; there is no next one.", this);
            return;
        }
        chooseSteps[++currentStepIndex].SetActive(true);
    }
}

/// One question. It takes one answer, and tells which.
public sealed class ChooseObjectStep : GameComponent
{
    [Designer] ScriptableEventInt chooseObjectIndexEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] Button[] chooseButtons = [];

    internal ScriptableEventInt Answered => chooseObjectIndexEvent;
    internal int Answers => chooseButtons.Length;

    protected override void OnStarted()
    {
        for (var i = 0; i < chooseButtons.Length; i++)
        {
            var index = i;
            chooseButtons[i].OnClick.RemoveAllListeners();
            chooseButtons[i].OnClick.Add(() => OnClickButton(index));
        }
    }

    public void OnClickButton(int index)
    {
        foreach (var button in chooseButtons) button.Interactable = false;
        userStartPlayEvent.Raise();
        chooseObjectIndexEvent.Raise(index);
        CloseStep();
    }

    public void CloseStep() => SceneObject.SetActive(false);
}
