/// The daily gift as a page for home's row.
public class MenuDailyRewardView : MenuSwapView
{
    [Designer] DailyRewardPanel panel;

    public override void Setup() => panel.Begin();
}
