/*
 * Lets either of two buttons, hooked up at the start, send the info panel away.
 */
namespace Orvane.SceneFlow;

/// What the kingdom is about.
public class MenuKingdomInfo : GameComponent
{
    [Designer] Button buttonClose1, buttonClose2;

    protected override void OnStarted()
    {
        buttonClose1.OnClick.Add(Close);
        buttonClose2.OnClick.Add(Close);
    }

    public void Close() => SceneObject.Go();
}
