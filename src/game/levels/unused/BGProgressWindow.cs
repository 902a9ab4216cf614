using Zandor_Plenth.Component;

namespace Orvane.SceneFlow;

/// A poor room whose window stays shut in the cold. Coins pay for better things; when the level is lost, the storm
/// pushes the window open.
public class BGProgressWindow : BGProgress
{
    [Designer] AnimatorComponent skeWindow;
    [Designer] SceneObject oldBed;
    [Designer] string Close;
    [Designer] string Open;
    [Designer] string Open2;
    [Designer] SceneObject FxSnow;
    [Designer] CoinFxMove? coinFx;

    public override void WinHaftProgress(Vector3 position) => After(0.5f, () =>
    {
        coinFx.Alive()?.MoveCoinToBGProgress(position, PosHalfProgress());
        After(1.5f, () => base.WinHaftProgress(position));
    });

    public override void Win(Vector3 position)
    {
        coinFx.Alive()?.MoveCoinToBGProgress(position, PosEndProgress());
        After(2, () =>
        {
            base.Win(position);
            After(0.5f, () =>
            {
                skeWindow.SceneObject.SetActive(false);
                oldBed.SetActive(false);
            });
        });
    }

    public override void Lose() => skeWindow.PlayAnimation(Open, 0, false, 1).OnCompleted(() =>
    {
        skeWindow.PlayAnimation(Open2, 0, true, 1).Forget();
        FxSnow.SetActive(true);
    });

    protected override void OnStarted()
    {
        FxSnow.SetActive(false);
        skeWindow.PlayAnimation(Close, 0, true, 1).Forget();
    }
}
