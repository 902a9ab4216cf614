using System.Text.RegularExpressions;

namespace Orvane.UI;

/// One choice in a screen's list of transitions.
public class TransitionAnimation
{
    /// Found anywhere in the partner's id. Empty: for every partner, and for none.
    [Designer] string partnerIdRegex = "";
    [Designer] AnimationAssetType type;
    [Designer] UITransitionComponent? uiTransitionComponent;
    [Designer] UITransitionAnimationSO? uiTransitionAnimationSo;

    public ITransitionAnimation? GetAnimation() => type switch
    {
        AnimationAssetType.SceneComponent => uiTransitionComponent.Alive(),
        AnimationAssetType.DataAsset => uiTransitionAnimationSo.Alive()?.ForOneUse(),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    public bool IsValid(string? partnerId) => GetAnimation() != null
        && (partnerIdRegex == "" || !string.IsNullOrEmpty(partnerId) && Regex.IsMatch(partnerId, partnerIdRegex));

    /// The first that fits goes.
    internal static ITransitionAnimation? Choose(IReadOnlyList<TransitionAnimation> all, string? partnerId)
    {
        foreach (var one in all)
            if (one.IsValid(partnerId)) return one.GetAnimation();
        return null;
    }
}

/// Where a transition comes from.
public enum AnimationAssetType { SceneComponent = 0, DataAsset = 1 }
