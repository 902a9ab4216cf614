namespace Orvane.UI;

/// The stack of popups, each with a dimming backdrop behind it. "PersistentPopupContainer" outlives every scene.
public sealed class PopupContainer : StackContainer<PopupContainer, Popup>
{
    const string MainName = "MainPopupContainer";

    /// These stand on a bright screen, or have a cover of their own.
    static readonly string[] withoutDimmer =
        ["WinPopup", "LosePopup", "DecorPopup", "ScreenEffectPopup", "LuckyWheelPopup", "SceneTransitionPopup"];

    [Designer] PopupBackdrop? overridePopupTemplate;

    /// That of the scene: home and the board have one each.
    public static PopupContainer Main => Find(MainName)
        ?? throw new InvalidOperationException($"No scene with a PopupContainer named \"{MainName}\" is loaded.");

    /// The one that the player can use; null when there is none.
    public Popup? TopPopup => Top?.Screen;

    public IReadOnlyList<string> OrderedPopupIds => OrderedIds;
    public IReadOnlyDictionary<string, Popup> Popups => Screens;

    private protected override string Kind => "popup";
    private protected override bool AllLeaveVisibly => true;
    private protected override bool ShowsBackdrop(Type screenType) => !withoutDimmer.Contains(screenType.Name);

    private protected override PopupBackdrop MakeBackdrop()
    {
        var template = overridePopupTemplate.Alive() ?? DefaultTransitionSetting.PopupBackdropTemplate;
        var backdrop = template.SceneObject.Copy(Transform).GetComponent<PopupBackdrop>()!;
        backdrop.Setup();
        return backdrop;
    }

    protected override void OnCreated()
    {
        Keyboard.EscapePressed -= TakeEscape;
        Keyboard.EscapePressed += TakeEscape;
        base.OnCreated();
    }

    /// Loads a popup and puts it on top. `onLoad` gets it before its own set-up: the moment to hand it its data.
    public AsyncProcessHandle Push<T>(string resourceKey, bool playAnimation, string? popupId = null,
        bool loadAsync = true, Action<string, T>? onLoad = null) where T : Popup =>
        Push(typeof(T), resourceKey, playAnimation, popupId, loadAsync,
            onLoad == null ? null : (id, popup) => onLoad(id, (T)popup));

    public AsyncProcessHandle Push(string resourceKey, bool playAnimation, string? popupId = null,
        bool loadAsync = true, Action<string, Popup>? onLoad = null) =>
        Push(typeof(Popup), resourceKey, playAnimation, popupId, loadAsync, onLoad);

    public AsyncProcessHandle Push(Type popupType, string resourceKey, bool playAnimation, string? popupId = null,
        bool loadAsync = true, Action<string, Popup>? onLoad = null) =>
        Push(popupType, resourceKey, playAnimation, isKept: true, popupId, loadAsync, onLoad);

    /// Closes every popup above this one.
    public AsyncProcessHandle Pop(bool playAnimation, string destinationPopupId) =>
        PopTo(playAnimation, destinationPopupId);

    public void AddCallbackReceiver(IPopupContainerCallbackReceiver receiver) => AddReceiver(receiver);
    public void RemoveCallbackReceiver(IPopupContainerCallbackReceiver receiver) => RemoveReceiver(receiver);

    /// Escape found no button that answers it. It closes the newest popup if a tap beside it would; any other popup
    /// stays open. While screens move, it does nothing.
    static bool TakeEscape()
    {
        PopupBackdrop? newest = null;
        foreach (var container in Instances)
        {
            if (!container.Interactable) return true;
            if (container.Top is { Backdrop: { } backdrop } && !(newest?.InstanceId > backdrop.InstanceId))
                newest = backdrop;
        }
        newest?.Dismiss();
        return newest is not null;
    }
}
