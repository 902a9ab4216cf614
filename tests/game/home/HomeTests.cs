using System.Linq;
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Game.Tests;

/// What home does for the features that hang in it.
public sealed class HomeTests : IDisposable
{
    const string Popup = "LifeShopPopup";

    readonly TestGame game = new(saved: new() { ["current_level_index"] = "1" });
    readonly Home home = Content.Asset<Home>("home");

    public void Dispose() => game.Dispose();

    static PopupContainer Popups => PopupContainer.Find("MainPopupContainer")!;

    void Do(Action action)
    {
        game.Driver.Game.AsGame(action);
        game.Driver.Run(1);
    }

    void Close() => Do(() => Popups.Pop(playAnimation: true));

    [Fact]
    public void A_wish_waits_until_the_popup_has_closed_and_comes_before_what_is_due()
    {
        var due = new SceneObject("due").AddComponent<Due>();
        Openers.Add(due);
        Do(() => home.Show(Popup));
        Do(() => home.Show(Popup));
        Assert.Single(Popups.Popups);
        var first = Popups.Popups.Keys.Single();
        Close();
        Assert.NotEqual(first, Assert.Single(Popups.Popups).Key);
        Assert.Equal(0, due.Asked);
        Close();
        Assert.Equal(1, due.Asked);
        Do(() => home.Show(Popup));
        Do(() => home.Play("popup_mission"));
        Assert.False(Content.Asset<BoolVariable>("is_in_gameplay_scene").Value);
        Close();
        game.Driver.RunUntil(() => Content.Asset<BoolVariable>("is_in_gameplay_scene").Value, "the level is there");
        Assert.Equal(1, due.Asked);
    }

    [Fact]
    public void A_popup_that_can_not_be_opened_leaves_home_alive()
    {
        Do(() => home.Show("no_such_popup"));
        game.Forgive("");
        Do(() => home.Show(Popup));
        Assert.Single(Popups.Popups);
    }

    [Fact]
    public void The_hand_points_at_buttons_that_work_and_goes_with_the_tap()
    {
        var guide = Content.Make("button_tutorial", Popups.Transform.Parent).GetComponent<ButtonTutorial>()!;
        var button = Content.Make("button_green", Popups.Transform).GetComponent<Button>()!;
        game.Driver.Run(0.1f);
        button.Interactable = false;
        Do(() => guide.ShowButtonTutorial(button, button.SceneObject));
        Assert.False(guide.IsShown);
        button.Interactable = true;
        Do(() => guide.ShowButtonTutorial(button, button.SceneObject));
        Assert.True(guide.IsShown);
        Do(() => button.Click());
        Assert.False(guide.IsShown);
        Assert.Null(button.GetComponent<Canvas>());
    }

    static List<OpensByItself> Openers => Runtime.Current.Scenes.FindFirst<HomeFeatures>()!.Openers;

    sealed class Due : OpensByItself
    {
        internal int Asked;
        public override bool AfterPopups => true;
        public override bool OpenIfDue() => Asked++ < 0;
    }
}
