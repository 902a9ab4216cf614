namespace Orvane.SceneFlow;

/// A progress bar. Its screen sets it with `Init`, moves it with `Run`, and calls `SetupComplete` when the goal is
/// reached and taken.
public class ProcessUI : GameComponent
{
    [Designer] EProcessType type;
    [Designer] Image process;
    [Designer] Ease ease = Ease.Linear;
    [Designer] Text? text;
    [Designer] string strFormat = "{0}";
    [Designer] SceneObject? completeObj;
    [Designer] bool isHideTextWhenComplete = true;
    [Designer] List<SceneObject> ListStar = [];

    float valueCurrent, valueCache, valueMax;

    /// At each value that is set, and at the end of each run.
    public Action? ActionCompleted { get; set; }

    /// In each frame of a run.
    public Action? ActionUpdate { get; set; }

    /// Together with `ActionCompleted`: whether the goal is reached.
    public Action<bool>? ActionFull { get; set; }

    public float ValueCurrent => valueCurrent;
    public bool IsFull => valueCurrent >= valueMax;

    public void Init(float currentValue, float valueMax)
    {
        valueCache = currentValue;
        completeObj.Alive()?.SetActive(false);
        this.valueMax = valueMax;
        UpdateUI(currentValue);
    }

    /// Only shows the way there: `ValueCurrent`, and with it `IsFull`, stay what `Init` or `UpdateUI` have set.
    public void Run(float valueUpdate, float time, Action? actionCompleted = null) =>
        Tween.Custom(valueCache, valueUpdate, (time, ease), Move, this).OnComplete(() =>
        {
            TellFull();
            actionCompleted?.Invoke();
            ActionCompleted?.Invoke();
            valueCache = valueUpdate;
        });

    public void UpdateUI(float value)
    {
        valueCurrent = value;
        Show(value);
        TellFull();
        ActionCompleted?.Invoke();
    }

    public void UpdateText(float value)
    {
        if (text == null) return;
        if (type == EProcessType.PROCESS_STAR)
        {
            text.SceneObject.SetActive(false);
            for (var i = 0; i < ListStar.Count; i++) ListStar[i].SetActive(i <= (int)value);
            return;
        }
        // A bar that has moved to 3 may stand at 2.9999
        var told = type == EProcessType.PROCESS_COUNT
            ? $"{(int)(value + 0.01f)}/{(int)valueMax}"
            : $"{(int)(Share(value) * 100)}";
        text.Value = strFormat.Format(told);
    }

    public void SetupComplete()
    {
        if (isHideTextWhenComplete) text.Alive()?.SceneObject.SetActive(false);
        completeObj.Alive()?.SetActive(true);
    }

    void Move(float value)
    {
        Show(value);
        ActionUpdate?.Invoke();
    }

    void Show(float value)
    {
        process.FillAmount = Share(value);
        UpdateText(value);
    }

    void TellFull()
    {
        if (IsFull) valueCurrent = valueMax;
        ActionFull?.Invoke(IsFull);
    }

    /// A goal of nothing is reached.
    float Share(float value) => valueMax > 0 ? value / valueMax : 1;
}

/// How a progress bar tells its value: "37", "3/10", or with stars.
public enum EProcessType { PROCESS_PERCENT = 0, PROCESS_COUNT = 1, PROCESS_STAR = 2 }
