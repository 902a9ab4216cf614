using System.Collections;

namespace Orvane.UI;

/// Dims the screen behind a popup and keeps touches from it.
public sealed class PopupBackdrop : GameComponent
{
    [Designer] PopupBackdropTransitionContainer animationContainer = new();

    /// A tap beside the popup closes it.
    [Designer] bool closePopupWhenClicked;

    CanvasGroup canvasGroup;
    UIRect Rect => (UIRect)Transform;

    protected override void OnCreated()
    {
        canvasGroup = this.GetOrAddComponent<CanvasGroup>();
        canvasGroup.Interactable = closePopupWhenClicked;
        if (!closePopupWhenClicked) return;
        if (GetComponent<Image>() == null) SceneObject.AddComponent<Image>().Color = default;
        this.GetOrAddComponent<Button>().OnClick.Add(Dismiss);
    }

    /// The container has made it as its last child. It waits unseen.
    internal void Setup()
    {
        Rect.Fill();
        SceneObject.SetActive(false);
    }

    /// Closes the top popup, if a tap may do that.
    internal void Dismiss()
    {
        if (closePopupWhenClicked) SceneFlow.PopupHelper.Close(Transform);
    }

    internal AsyncProcessHandle Enter(bool playAnimation) => App.StartCoroutine(EnterSteps(playAnimation));
    internal AsyncProcessHandle Exit(bool playAnimation) => App.StartCoroutine(ExitSteps(playAnimation));

    IEnumerator EnterSteps(bool playAnimation)
    {
        Appear();
        if (playAnimation)
            yield return (animationContainer.GetAnimation(true) ?? DefaultTransitionSetting.PopupBackdropEnter).Play(Rect);
        Rect.Fill();
    }

    IEnumerator ExitSteps(bool playAnimation)
    {
        Appear();
        if (playAnimation)
            yield return (animationContainer.GetAnimation(false) ?? DefaultTransitionSetting.PopupBackdropExit).Play(Rect);
        canvasGroup.Alpha = 0;
        SceneObject.SetActive(false);
    }

    void Appear()
    {
        SceneObject.SetActive(true);
        Rect.Fill();
        canvasGroup.Alpha = 1;
    }
}
