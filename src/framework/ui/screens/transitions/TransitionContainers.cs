/*
 * Picks an animation by direction, then by partner: the flags select a list, and
 * TransitionAnimation.Choose takes its first entry that has an animation and accepts the partner's
 * id. A backdrop has single entries and skips that search.
 */
namespace Orvane.UI;

// The transitions that designers give a screen of its own. Without one that fits, it takes the default.

public class PageTransitionContainer
{
    [Designer] TransitionAnimation[] pushEnterAnimations = [];
    [Designer] TransitionAnimation[] pushExitAnimations = [];
    [Designer] TransitionAnimation[] popEnterAnimations = [];
    [Designer] TransitionAnimation[] popExitAnimations = [];

    public IReadOnlyList<TransitionAnimation> GetAnimations(bool push, bool enter) => (push, enter) switch
    {
        (true, true) => pushEnterAnimations,
        (true, false) => pushExitAnimations,
        (false, true) => popEnterAnimations,
        (false, false) => popExitAnimations,
    };

    /// <summary>
    /// Order in the list matters: an entry with an animation and an empty regex fits everybody, so
    /// those behind it are never reached.
    /// </summary>
    public ITransitionAnimation? GetAnimation(bool push, bool enter, string? partnerId) =>
        TransitionAnimation.Choose(GetAnimations(push, enter), partnerId);
}

public class PopupTransitionContainer
{
    [Designer] TransitionAnimation[] enterAnimations = [];
    [Designer] TransitionAnimation[] exitAnimations = [];

    public ITransitionAnimation? GetAnimation(bool enter, string? partnerId) =>
        TransitionAnimation.Choose(enter ? enterAnimations : exitAnimations, partnerId);
}

public class SheetTransitionContainer : PopupTransitionContainer;

/// A backdrop has no partner, and one transition for each way.
public class PopupBackdropTransitionContainer
{
    [Designer] TransitionAnimation? enterAnimation;
    [Designer] TransitionAnimation? exitAnimation;

    /// <summary>
    /// Asks the entry directly, so its regex isn't looked at. Null when no entry is set or it
    /// yields no animation.
    /// </summary>
    public ITransitionAnimation? GetAnimation(bool enter) => (enter ? enterAnimation : exitAnimation)?.GetAnimation();
}
