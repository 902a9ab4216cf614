namespace Orvane.SceneFlow;

/// The badge that tells: today's gift waits.
public class NotiIconDailyReward : GameComponent
{
    [Designer] BoolVariable boolDailyVariable;

    protected override void OnStarted()
    {
        Listen(boolDailyVariable, Show);
        boolDailyVariable.Load();
        Show(boolDailyVariable.Value);
    }

    void Show(bool isClaimed) => SceneObject.SetActive(!isClaimed);
}
