/*
 * Supplies the standard transitions for pages, popups, sheets and backdrops from one shared
 * settings instance. Each animation property prefers the asset set in the designer, passed through
 * Own, and otherwise builds a simple animation in code. The GetDefault methods choose among these
 * properties by the direction of the move.
 */
using static Orvane.UI.SimpleUITransitionAnimationSO;

namespace Orvane.UI;

/// How screens come and go unless they know better, and what the player can touch meanwhile.
/// A transition that is not set takes no time.
public class DefaultTransitionSetting : ScriptableSettings<DefaultTransitionSetting>
{
    [Designer] UITransitionAnimationSO? sheetEnterAnim;
    [Designer] UITransitionAnimationSO? sheetExitAnim;
    [Designer] UITransitionAnimationSO? pagePushEnterAnim;
    [Designer] UITransitionAnimationSO? pagePushExitAnim;
    [Designer] UITransitionAnimationSO? pagePopEnterAnim;
    [Designer] UITransitionAnimationSO? pagePopExitAnim;
    [Designer] UITransitionAnimationSO? popupEnterAnim;
    [Designer] UITransitionAnimationSO? popupExitAnim;
    [Designer] UITransitionAnimationSO? popupBackdropEnterAnim;
    [Designer] UITransitionAnimationSO? popupBackdropExitAnim;
    [Designer] PopupBackdrop? popupBackdropTemplate;
    [Designer] bool enableInteractionInTransition;
    [Designer] bool controlInteractionAllContainer = true;

    /// <summary>
    /// The scale from which a popup grows when it enters and to which it shrinks when it leaves.
    /// </summary>
    static readonly Vector3 small = new(0.3f);

    /// <summary>
    /// Pages slide sideways: a push brings the new page in from the right and sends the old one
    /// left, and a pop runs the other way. Change the four together, or the two pages of one
    /// transition no longer move in the same direction. The fallback is built on each read and not
    /// kept here.
    /// </summary>
    public static ITransitionAnimation PagePushEnterAnim =>
        Own(Instance.pagePushEnterAnim) ?? CreateInstance(beforeAlignment: Alignment.Right);
    public static ITransitionAnimation PagePushExitAnim =>
        Own(Instance.pagePushExitAnim) ?? CreateInstance(afterAlignment: Alignment.Left);
    public static ITransitionAnimation PagePopEnterAnim =>
        Own(Instance.pagePopEnterAnim) ?? CreateInstance(beforeAlignment: Alignment.Left);
    public static ITransitionAnimation PagePopExitAnim =>
        Own(Instance.pagePopExitAnim) ?? CreateInstance(afterAlignment: Alignment.Right);
    public static ITransitionAnimation PopupEnterAnim =>
        Own(Instance.popupEnterAnim) ?? CreateInstance(beforeScale: small, beforeAlpha: 0);
    public static ITransitionAnimation PopupExitAnim =>
        Own(Instance.popupExitAnim) ?? CreateInstance(afterScale: small, afterAlpha: 0);
    public static ITransitionAnimation SheetEnterAnim =>
        Own(Instance.sheetEnterAnim) ?? CreateInstance(easeType: Ease.Linear, beforeAlpha: 0);
    public static ITransitionAnimation SheetExitAnim =>
        Own(Instance.sheetExitAnim) ?? CreateInstance(easeType: Ease.Linear, afterAlpha: 0);
    public static ITransitionAnimation PopupBackdropEnter =>
        Own(Instance.popupBackdropEnterAnim) ?? CreateInstance(easeType: Ease.Linear, beforeAlpha: 0);
    public static ITransitionAnimation PopupBackdropExit =>
        Own(Instance.popupBackdropExitAnim) ?? CreateInstance(easeType: Ease.Linear, afterAlpha: 1);

    /// <summary>
    /// Tries the template from the settings first, then the component on the content template named
    /// here. It throws if neither gives one, so callers never get null.
    /// </summary>
    public static PopupBackdrop PopupBackdropTemplate => Instance.popupBackdropTemplate.Alive()
        ?? Content.Template("DefaultPopupBackdrop").GetComponent<PopupBackdrop>()
        ?? throw new InvalidOperationException("The template DefaultPopupBackdrop has no PopupBackdrop component.");

    /// Lets the player touch screens while they move.
    public static bool EnableInteractionInTransition
    {
        get => Instance.enableInteractionInTransition;
        // Writes to the shared instance, so the change holds for all later readers and not just
        // for one container.
        set => Instance.enableInteractionInTransition = value;
    }

    /// A transition locks all containers, not only its own.
    public static bool ControlInteractionAllContainer
    {
        get => Instance.controlInteractionAllContainer;
        set => Instance.controlInteractionAllContainer = value;
    }

    /// <summary>
    /// For example, push false with enter true is the page uncovered by a pop, which by default
    /// comes in from the left.
    /// </summary>
    public static ITransitionAnimation GetDefaultPageTransition(bool push, bool enter) => (push, enter) switch
    {
        (true, true) => PagePushEnterAnim,
        (true, false) => PagePushExitAnim,
        (false, true) => PagePopEnterAnim,
        (false, false) => PagePopExitAnim,
    };

    /// <summary>
    /// Popups make no difference between push and pop, so only the direction counts.
    /// </summary>
    public static ITransitionAnimation GetDefaultPopupTransition(bool enter) => enter ? PopupEnterAnim : PopupExitAnim;
    public static ITransitionAnimation GetDefaultSheetTransition(bool enter) => enter ? SheetEnterAnim : SheetExitAnim;

    /// <summary>
    /// Gives null for an unset asset, which lets the ?? in each property go on to its fallback.
    /// </summary>
    static UITransitionAnimationSO? Own(UITransitionAnimationSO? asset) => asset?.ForOneUse();
}
