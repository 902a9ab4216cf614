/*
 * Checks the dialogs and toasts of NativePopup in a running game. Buttons lists the labels that
 * can be found on the screen, Press answers by label, and told records which callback ran. Time is
 * run on before a check that everything has gone, since closing takes a while.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Interface;

public class DialogTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent();
    readonly List<string> told = [];

    public void Dispose() => game.Dispose();

    static List<string> Buttons()
    {
        var texts = new List<string>();
        // Buttons without a text in them are left out, and the order is that of the search.
        foreach (var button in Runtime.Current.Scenes.FindAll<Button>())
            if (button.SceneObject.GetComponentInChildren<Text>() is { } text) texts.Add(text.Value);
        return texts;
    }

    void Press(string text)
    {
        var button = Runtime.Current.Scenes.FindAll<Button>()
            .Find(one => one.SceneObject.GetComponentInChildren<Text>()?.Value == text);
        Assert.NotNull(button);
        button.Click();
        // The second click falls on a dialog that is already answered; told must still hold the
        // answer once.
        button.Click();
        game.Frames();
    }

    [Fact]
    public void Each_answer_reaches_its_own_dialog_also_in_another_scene()
    {
        NativePopup.ShowQuestion("1", "", "Yes 1", "No 1", () => told.Add("yes 1"), () => told.Add("no 1"));
        NativePopup.ShowQuestion("2", "", "Yes 2", "No 2", () => told.Add("yes 2"), () => told.Add("no 2"));
        // With two dialogs open only the newer one's buttons are found. Those of the first can be
        // pressed once the second is answered, even after a scene change.
        Assert.Equal(["No 2", "Yes 2"], Buttons());
        game.Runtime.Scenes.Load("stage");
        Press("No 2");
        Press("Yes 1");
        Assert.Equal(["no 2", "yes 1"], told);
        game.Run(1);
        Assert.Empty(Buttons());
    }

    [Fact]
    public void Dialog_closes_without_an_action_and_with_a_failing_one()
    {
        NativePopup.ShowNeutral("", "", "Continue", "Privacy", "",
            neutralAction: () => throw new IOException("no page"));
        Assert.Equal(["Privacy", "Continue"], Buttons());
        Press("Privacy");
        // The exception from the action ends up in the game's errors, once despite the two clicks,
        // and does not keep the dialog open.
        Assert.Contains("no page", Assert.Single(game.Errors));
        NativePopup.ShowMessage("", "", "OK");
        Press("OK");
        NativePopup.ShowMessage("", "", "OK", () => told.Add("ok"));
        NativePopup.DismissCurrentAlert();
        // By now there is nothing to dismiss, and the call must do nothing. Dismissing does not
        // count as an answer, so "ok" is not told.
        NativePopup.DismissCurrentAlert();
        game.Run(1);
        Assert.Empty(Buttons());
        Assert.Empty(told);
    }

    [Fact]
    public void Toast_goes_by_itself()
    {
        NativePopup.ShowToast("first");
        NativePopup.ShowToast("second", NativePopup.ToastStyle.Long);
        // After 3 s only the long toast is left, and after 5 s none.
        game.Run(3);
        Assert.Equal("second", Assert.Single(Runtime.Current.Scenes.FindAll<Text>()).Value);
        game.Run(2);
        Assert.Empty(Runtime.Current.Scenes.FindAll<Text>());
    }
}
