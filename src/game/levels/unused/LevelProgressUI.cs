namespace Orvane.SceneFlow;

/// Shows which of the three parts of a level is being played, and leaves upwards after the last.
public class LevelProgressUI : GameComponent
{
    const float AboveTheScreen = 20;

    /// One for each part.
    [Designer] List<SceneObject> ListProcess;

    public void GoToProcess2() => Step(1);
    public void GoToProcess3() => Step(2);

    public void GoToEnd() =>
        Tween.PositionY(Transform, AboveTheScreen, new(0.5f) { Ease = Ease.InBack, StartDelay = 1 });

    protected override void OnCreated()
    {
        for (var i = 0; i < ListProcess.Count; i++) ListProcess[i].SetActive(i == 0);
    }

    void Step(int next)
    {
        ListProcess[next - 1].SetActive(false);
        ListProcess[next].SetActive(true);
        ListProcess[next].DoScale(1.25f, 0.25f, 0.15f, ease: Ease.InExpo);
    }
}
