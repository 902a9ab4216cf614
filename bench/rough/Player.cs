using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Bench.Rough;

/// Plays as people do, by touching what is on the screen. He mostly solves a level, at times makes its mistake, tries
/// again, looks into popups and goes home.
sealed class Player(GameDriver driver, int seed)
{
    readonly Random mood = new(seed);
    Task pulling = Task.CompletedTask;
    LevelComponent? tried;

    /// He knows all solutions, and touches nothing else while a level is open.
    internal bool IsMaster { get; init; }

    internal int Losses { get; private set; }
    internal int Touches { get; private set; }

    /// One look at the screen, and what he does then.
    internal void Act()
    {
        if (pulling.IsFaulted) pulling.GetAwaiter().GetResult();
        var level = Shown<LevelComponent>();
        if (level == null || Shown<WinView>() != null || Shown<LoseView>() != null || HasPopup()) TouchSomething();
        else if (!ReferenceEquals(level, tried))
        {
            tried = level;
            driver.Game.AsGame(() => pulling = Pull(level.SceneObject.GetComponentInChildren<LevelProof>()!));
        }
        else if (mood.Next(Patience(level)) == 0) TouchSomething();
    }

    /// Looks at a level until he touches something else. A master does so only when his solution has led to nothing.
    int Patience(LevelComponent level) => !pulling.IsCompleted ? IsMaster ? int.MaxValue : 200
        : IsMaster || level.State != ELevelState.LEVEL_PLAY ? 200 : 20;

    /// Somebody else has played meanwhile: he looks at the level anew.
    internal void Forget() => tried = null;

    async Task Pull(LevelProof proof)
    {
        try { await ProofPlayer.Play(!IsMaster && mood.Next(5) == 0 && proof.Lose.Count > 0 ? proof.Lose : proof.Win); }
        // The level was left before all pins were pulled.
        catch (InvalidOperationException) when (tried == null) { }
    }

    void TouchSomething()
    {
        var buttons = driver.Game.Scenes.FindAll<Button>().FindAll(IsInReach);
        if (buttons.Count == 0) return;
        Touches++;
        if (Shown<LoseView>() != null) Losses++;
        driver.Tap(buttons[mood.Next(buttons.Count)].SceneObject);
    }

    T? Shown<T>() where T : class => driver.Game.Scenes.FindFirst<T>();

    static bool HasPopup() => PopupContainer.Main.OrderedPopupIds.Count > 0;

    /// Nothing lies over it, neither a popup nor a curtain.
    bool IsInReach(Button button) => button.IsInteractable && driver.Game.Input.Route
        .FindGraphic(Canvas.ToScreen(button.Center))?.SceneObject.GetComponentInParent<Button>() == button;
}
