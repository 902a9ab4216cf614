/*
 * Sets up one canvas with a popup, a page and a sheet container on small made-up templates, and
 * records the lifecycle steps of the screens shown there. NotingPopup and NotingPage write each
 * hook they override to the static list in Notes, and Steps hands the list out and empties it. As
 * that list outlives a test, the constructor clears it first. The templates and the quick
 * animation must be known to the TestGame before a container uses them, which the field
 * initializer sees to.
 */
using Lavafall.Engine;
using Orvane.UI;

namespace Lavafall.Framework.Tests.Interface;

/// A canvas with a container of each kind, and templates for screens that write down their steps.
sealed class ScreenGame : IDisposable
{
    /// <summary>
    /// The transitions named here last 0.1 s and start at half alpha, so tests can count on half a
    /// second being ample. The templates a, b and c carry no screen component, so the same one can
    /// serve as a popup or a page, depending on the container and type it is pushed with.
    /// </summary>
    internal readonly TestGame Game = new(
        ("settings/DefaultTransitionSetting", """
            { "DefaultTransitionSetting": { "popupEnterAnim": "@quick", "popupExitAnim": "@quick",
                "pagePushEnterAnim": "@quick", "pagePopEnterAnim": "@quick" } }
            """),
        ("assets", """{ "quick": { "SimpleUITransitionAnimationSO": { "duration": 0.1, "beforeAlpha": 0.5 } } }"""),
        ("backdrop", """{ "address": "DefaultPopupBackdrop", "anchors": [0, 0, 1, 1], "PopupBackdrop": {} }"""),
        ("a", """{ "anchors": [0, 0, 1, 1] }"""), ("b", """{ "anchors": [0, 0, 1, 1] }"""),
        ("c", """{ "anchors": [0, 0, 1, 1] }"""),
        ("question", """{ "anchors": [0, 0, 1, 1], "children": { "yes": { "size": [200, 200], "Image": {}, "UIButton": {} } } }"""));

    internal readonly PopupContainer Popups;
    internal readonly PageContainer Pages;
    internal readonly SheetContainer Sheets;

    internal ScreenGame()
    {
        Notes.Steps.Clear();
        var canvas = new SceneObject("canvas", isInterface: true);
        canvas.AddComponent<Canvas>();
        Popups = new SceneObject("popups", canvas.Transform).AddComponent<PopupContainer>();
        Pages = new SceneObject("pages", canvas.Transform).AddComponent<PageContainer>();
        Sheets = new SceneObject("sheets", canvas.Transform).AddComponent<SheetContainer>();
    }

    /// <summary>
    /// One container that takes no input is enough to count as locked.
    /// </summary>
    internal bool IsLocked => !(Popups.Interactable && Pages.Interactable && Sheets.Interactable);

    /// The steps since the last call.
    internal string Steps()
    {
        var steps = string.Join(" ", Notes.Steps);
        Notes.Steps.Clear();
        return steps;
    }

    internal void Push(params string[] popups)
    {
        foreach (var name in popups)
        {
            // The name serves as both template and id, so tests can find the popup by it. The
            // frames let this push finish, because a container refuses a second one during a
            // transition.
            Popups.Push<NotingPopup>(name, false, name);
            Game.Frames(5);
        }
        // The log is emptied so that a test sees just the steps of its own moves.
        Steps();
    }

    public void Dispose() => Game.Dispose();
}

static class Notes
{
    internal static readonly List<string> Steps = [];

    /// <summary>
    /// The finished task lets the hooks that return one end without waiting; the void hooks drop
    /// it.
    /// </summary>
    internal static Task Add(UIScreen screen, string step)
    {
        Steps.Add($"{screen.Id}.{step}");
        return Task.CompletedTask;
    }
}

public class NotingPopup : Popup
{
    public override Task Initialize() => Notes.Add(this, "Initialize");
    public override Task WillPushEnter() => Notes.Add(this, "WillPushEnter");
    public override Task WillPushExit() => Notes.Add(this, "WillPushExit");
    public override Task WillPopEnter() => Notes.Add(this, "WillPopEnter");
    public override Task WillPopExit() => Notes.Add(this, "WillPopExit");
    public override Task Cleanup() => Notes.Add(this, "Cleanup");
    public override void DidPushEnter() => Notes.Add(this, "DidPushEnter");
    public override void DidPushExit() => Notes.Add(this, "DidPushExit");
    public override void DidPopEnter() => Notes.Add(this, "DidPopEnter");
    public override void DidPopExit() => Notes.Add(this, "DidPopExit");
}

/// <summary>
/// Notes fewer hooks than NotingPopup, so a page's Will steps and DidPushEnter are missing from the
/// log.
/// </summary>
public class NotingPage : Page
{
    public override Task Cleanup() => Notes.Add(this, "Cleanup");
    public override void DidPushExit() => Notes.Add(this, "DidPushExit");
    public override void DidPopEnter() => Notes.Add(this, "DidPopEnter");
    public override void DidPopExit() => Notes.Add(this, "DidPopExit");
}

public class SheetWithView : Sheet<CountingView>;

public class CountingView : View
{
    /// <summary>
    /// Counts per instance, so a view initialized twice shows as 2.
    /// </summary>
    internal int Times;

    public override Task Initialize()
    {
        Times++;
        return Task.CompletedTask;
    }
}
