/*
 * Loads sheets from templates, keeps them by id and switches between them. Registering runs
 * outside any transition, while showing and hiding run their steps inside Transition, which
 * refuses a second one and locks interaction as the settings say. A sheet must be registered
 * before it can be shown. Each move goes through before, play and after, with the receivers told
 * at both ends. ActiveSheetId changes between play and after, so it names the old sheet until the
 * animations are over.
 */
using System.Collections;

namespace Orvane.UI;

/// Several sheets in one place, of which at most one is shown. They are registered once and live as long as this.
public sealed class SheetContainer : ScreenContainer<SheetContainer, Sheet>
{
    readonly Dictionary<string, Sheet> _sheets = [];
    /// <summary>
    /// From resource key to the id registered last; an earlier sheet from the same template can
    /// still be shown by its id.
    /// </summary>
    readonly Dictionary<string, string> _sheetNameToId = [];
    /// <summary>
    /// One handle for each registration, held until the sheets are destroyed.
    /// </summary>
    readonly List<ContentHandle<SceneObject>> _assetLoadHandles = [];
    readonly List<ISheetContainerCallbackReceiver> _callbackReceivers = [];

    public string? ActiveSheetId { get; private set; }
    public Sheet? ActiveSheet => ActiveSheetId == null ? null : _sheets[ActiveSheetId];
    public IReadOnlyDictionary<string, Sheet> Sheets => _sheets;

    protected override void OnCreated()
    {
        _callbackReceivers.AddRange(SceneObject.GetComponents<ISheetContainerCallbackReceiver>());
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        UnregisterAll();
        base.OnDestroyed();
    }

    public void AddCallbackReceiver(ISheetContainerCallbackReceiver receiver) => _callbackReceivers.Add(receiver);
    public void RemoveCallbackReceiver(ISheetContainerCallbackReceiver receiver) => _callbackReceivers.Remove(receiver);

    /// Loads a sheet and keeps it, unseen. The handle's result is its id.
    /// `onLoad` gets it before its own set-up: the moment to hand it its data.
    public AsyncProcessHandle Register<T>(string resourceKey, Action<string, T>? onLoad = null, bool loadAsync = true,
        string? sheetId = null) where T : Sheet =>
        Register(typeof(T), resourceKey, onLoad == null ? null : (id, sheet) => onLoad(id, (T)sheet), loadAsync, sheetId);

    public AsyncProcessHandle Register(string resourceKey, Action<string, Sheet>? onLoad = null, bool loadAsync = true,
        string? sheetId = null) =>
        Register(typeof(Sheet), resourceKey, onLoad, loadAsync, sheetId);

    public AsyncProcessHandle Register(Type sheetType, string resourceKey, Action<string, Sheet>? onLoad = null,
        bool loadAsync = true, string? sheetId = null) =>
        App.StartCoroutine(RegisterSteps(sheetType, resourceKey, onLoad, loadAsync, sheetId));

    /// <summary>
    /// Until the sheet is registered, these steps own the template and the copy, and give both back
    /// on failure. Afterwards UnregisterAll does that.
    /// </summary>
    IEnumerator RegisterSteps(Type sheetType, string resourceKey, Action<string, Sheet>? onLoad, bool loadAsync,
        string? id)
    {
        ArgumentNullException.ThrowIfNull(resourceKey);
        id ??= Guid.NewGuid().ToString();
        var template = Content.LoadTemplate(resourceKey, !loadAsync);
        Sheet? sheet = null;
        var isRegistered = false;
        try
        {
            yield return WaitFor(template);
            // The container went while the template was loading; leaving here still runs the
            // finally block, which releases the template.
            if (this == null) yield break;
            // Checked after the wait, because another registration may have taken the id
            // meanwhile.
            if (_sheets.ContainsKey(id)) throw new ArgumentException($"A sheet with the id '{id}' is registered already.");
            sheet = Make(template.Result!, sheetType);
            // Comes before the sheet is added, so a callback that throws leaves nothing
            // registered.
            onLoad?.Invoke(id, sheet);
            _sheets.Add(id, sheet);
            _sheetNameToId[resourceKey] = id;
            _assetLoadHandles.Add(template);
            isRegistered = true;
        }
        finally
        {
            if (!isRegistered)
            {
                sheet.Alive()?.SceneObject.Destroy();
                template.Release();
            }
        }
        // Switches the sheet off and waits for its Initialize hooks. It is in the dictionary by
        // now, and a failure here doesn't take it out again.
        yield return sheet.AfterLoad();
        yield return id;
    }

    public AsyncProcessHandle Show(string sheetId, bool playAnimation) =>
        App.StartCoroutine(ShowSteps(sheetId, playAnimation));

    /// Shows the sheet that was last registered from this template.
    public AsyncProcessHandle ShowByResourceKey(string resourceKey, bool playAnimation)
    {
        return App.StartCoroutine(Steps());

        IEnumerator Steps()
        {
            if (!_sheetNameToId.TryGetValue(resourceKey, out var id)) throw Unknown(resourceKey);
            yield return ShowSteps(id, playAnimation);
        }
    }

    IEnumerator ShowSteps(string sheetId, bool playAnimation)
    {
        // During a transition this check is skipped, so that Transition reports the refusal as one
        // of a running transition.
        if (!IsInTransition && ActiveSheetId == sheetId)
            throw new InvalidOperationException("Cannot transition because the sheet is already active.");
        yield return Transition(Steps());

        IEnumerator Steps()
        {
            // An unknown id fails before a receiver or sheet has heard of the move.
            var enter = _sheets.GetValueOrDefault(sheetId) ?? throw Unknown(sheetId);
            var exit = ActiveSheet;
            // A copy is walked, so a receiver may add or remove receivers while it is called.
            foreach (var receiver in _callbackReceivers.ToArray()) receiver.BeforeShow(enter, exit);
            // Both calls start as the arguments are evaluated, so the two sheets prepare side by
            // side; without a sheet to leave, its handle is null and is skipped.
            yield return WaitForAll(exit?.BeforeMove(ScreenMove.PushExit), enter.BeforeMove(ScreenMove.PushEnter));
            yield return WaitForAll(exit?.PlayMove(ScreenMove.PushExit, playAnimation, enter),
                enter.PlayMove(ScreenMove.PushEnter, playAnimation, exit));
            // Set before the last steps, so DidExit, DidEnter and AfterShow find the new sheet
            // active. As the transition has ended too, they may start the next one.
            ActiveSheetId = sheetId;
            Arrive();
            AfterMoves(exit, ScreenMove.PushExit, enter, ScreenMove.PushEnter);
            foreach (var receiver in _callbackReceivers.ToArray()) receiver.AfterShow(enter, exit);
        }
    }

    /// Leaves no sheet shown.
    public AsyncProcessHandle Hide(bool playAnimation) => App.StartCoroutine(HideSteps(playAnimation));

    IEnumerator HideSteps(bool playAnimation)
    {
        if (!IsInTransition && ActiveSheetId == null)
            throw new InvalidOperationException("Cannot transition because there is no active sheets.");
        yield return Transition(Steps());

        IEnumerator Steps()
        {
            // Not null here: HideSteps has refused the case without an active sheet, and
            // Transition the case of a running move.
            var exit = ActiveSheet!;
            foreach (var receiver in _callbackReceivers.ToArray()) receiver.BeforeHide(exit);
            yield return exit.BeforeMove(ScreenMove.PushExit);
            yield return exit.PlayMove(ScreenMove.PushExit, playAnimation, null);
            ActiveSheetId = null;
            Arrive();
            exit.AfterMove(ScreenMove.PushExit);
            foreach (var receiver in _callbackReceivers.ToArray()) receiver.AfterHide(exit);
        }
    }

    /// Destroys all sheets and releases their templates.
    public void UnregisterAll()
    {
        // Sheets go before the templates they were copied from. Their Cleanup hooks are not
        // called.
        foreach (var sheet in _sheets.Values) sheet.Alive()?.SceneObject.Destroy();
        foreach (var template in _assetLoadHandles) template.Release();
        _sheets.Clear();
        _sheetNameToId.Clear();
        _assetLoadHandles.Clear();
        // Must go with the sheets, or ActiveSheet would look up an id that is no longer there and
        // throw.
        ActiveSheetId = null;
    }

    /// <summary>
    /// Lists the resource keys, even when an id was looked up.
    /// </summary>
    KeyNotFoundException Unknown(string name) => new(
        $"No sheet \"{name}\" is registered in {Name}; there are: {string.Join(", ", _sheetNameToId.Keys)}.");
}
