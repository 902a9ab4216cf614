namespace Orvane.SceneFlow;

/// Shows the player what he has been given to wear and where it is, until he goes on.
public class WonOutfitShow : GameComponent
{
    const float Delay = 0.4f, Shade = 0.95f;

    [Designer] Image shade;
    [Designer] UIRect show;
    [Designer] OutfitPicture picture;
    [Designer] LocaleTextComponent textName, textWhere;
    [Designer] LocaleText newText, lookText;
    [Designer] Button buttonContinue;
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] float transitionTime = 0.8f;

    Action? closed;

    protected override void OnCreated() => buttonContinue.OnClick.Add(Close);

    public void Open(OutfitUnitVariable won, Action closed)
    {
        this.closed = closed;
        SceneObject.SetActive(true);
        picture.Show(outfitContainer.KindOf(won), won.Value);
        textName.Variable = won.Value.name;
        var look = outfitContainer.LookCompletedBy(won);
        textWhere.Variable = look == null ? newText : lookText;
        textWhere.UpdateArgs($"{look?.name.Value}");
        shade.Color = Color.Black with { A = 0 };
        show.AnchoredPosition = new(0, Screen.Height);
        var how = new TweenOptions(transitionTime * 0.7f) { StartDelay = Delay };
        Tween.AnchoredPositionY(show, 0, how);
        Tween.Alpha(shade, Shade, how);
    }

    void Close()
    {
        if (closed is not { } then) return;
        closed = null;
        Tween.Alpha(shade, 0, transitionTime);
        Tween.AnchoredPositionY(show, Screen.Height * 1.5f, transitionTime).OnComplete(() => SceneObject.SetActive(false));
        then();
    }
}
