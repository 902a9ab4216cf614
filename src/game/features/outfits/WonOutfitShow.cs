namespace Orvane.SceneFlow;

/// Shows the player what he has been given to wear and where it is, over whatever is there. Touches go through it: the next
/// one, wherever it lands, does what it means there and takes this away.
public class WonOutfitShow : GameComponent
{
    const string Template = "won_outfit";
    const float PopTime = 0.35f, FadeTime = 0.25f;

    [Designer] CanvasGroup group;
    [Designer] Transform show;
    [Designer] OutfitPicture picture;
    [Designer] LocaleTextComponent textName, textWhere;
    [Designer] LocaleText newText, lookText;
    [Designer] CharacterOutfitContainer outfitContainer;

    Action? left;

    public static void Open(OutfitUnitVariable won, Action? left = null) =>
        Content.Make(Template).GetComponent<WonOutfitShow>()!.Show(won, left);

    void Show(OutfitUnitVariable won, Action? left)
    {
        this.left = left;
        picture.Show(outfitContainer.KindOf(won), won.Value);
        textName.Variable = won.Value.name;
        var look = outfitContainer.LookCompletedBy(won);
        textWhere.Variable = look == null ? newText : lookText;
        textWhere.UpdateArgs($"{look?.name.Value}");
        show.SetScale(0);
        Tween.Scale(show, 1, new(PopTime) { Ease = Ease.OutBack });
    }

    protected override void Tick()
    {
        if (!Pointer.WentDown) return;
        Enabled = false;
        Tween.Custom(1, 0, FadeTime, alpha => group.Alpha = alpha, group).OnComplete(SceneObject.Destroy);
        left?.Invoke();
    }
}
