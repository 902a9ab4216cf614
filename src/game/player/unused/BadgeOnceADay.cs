namespace Orvane.UI;

/// A badge that stays until its button has been pressed once that day.
public class NotiIconOneClickInDay : GameComponent
{
    [Designer] Button buttonClick;
    [Designer] BoolVariable isClickInDayVariable;

    protected override void OnStarted()
    {
        if (!isClickInDayVariable.Value && buttonClick.Interactable) buttonClick.OnClick.Add(OnClickButton);
        else SceneObject.SetActive(false);
    }

    public void OnClickButton()
    {
        isClickInDayVariable.Value = true;
        SceneObject.SetActive(false);
    }
}
