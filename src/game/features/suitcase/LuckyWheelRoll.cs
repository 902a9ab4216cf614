namespace Orvane.SceneFlow;

/// The reel: slots pass by under the mark, ever slower, until the won one stands there. A tap ends it.
public class LuckyWheelRoll : GameComponent
{
    [Designer] UIRect content;
    [Designer] LuckyWheelItem luckyWheelItem;

    /// From one slot to the next.
    [Designer] float step = 200;

    Tween rolling;

    /// At rest, with the middle one under the mark.
    public void Show(IReadOnlyList<LuckyWheelSlot> slots)
    {
        Lay(slots);
        content.SetAnchoredPositionX(-slots.Count / 2 * step);
    }

    public void StartWheel(LuckyWheelRolled rolled, float timeShow, Action actionFinish)
    {
        Lay(rolled.Slots);
        content.SetAnchoredPositionX(0);
        rolling = Tween.AnchoredPositionX(content, -rolled.Result * step, (timeShow, Ease.OutCubic)).OnComplete(actionFinish);
    }

    protected override void Tick()
    {
        if (Pointer.WentDown && rolling.IsAlive) rolling.Complete();
    }

    void Lay(IReadOnlyList<LuckyWheelSlot> slots)
    {
        content.Clear();
        for (var i = 0; i < slots.Count; i++)
        {
            var item = ObjectUtils.InstantiateTemplate(luckyWheelItem, content);
            ((UIRect)item.Transform).AnchoredPosition = new(i * step, 0);
            item.Init(slots[i]);
        }
    }
}
