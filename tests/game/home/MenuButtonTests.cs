/*
 * Checks two ready-made parts inside a running game: a button that opens by level, and a figure
 * that starts animations by name and calls back at their events. xUnit makes a new instance of the
 * class for each case, so each one has its own TestGame on the "loading" scene, and Dispose ends
 * it.
 */
using Zandor_Plenth.Component;

namespace Lavafall.Game.Tests;

/// Small parts that designers put on buttons and figures.
public sealed class MenuButtonTests : IDisposable
{
    readonly TestGame game = new(scene: "loading");

    public void Dispose() => game.Dispose();

    /// The player sees the level index plus 1, and plus the levels played before they began anew.
    [Theory]
    [InlineData(10, 0, false)]
    [InlineData(11, 0, true)]
    [InlineData(5, 6, true)]
    public void A_button_opens_with_its_level(int levelIndex, int playedBefore, bool isOpen)
    {
        // Index and earlier levels must be set before the copy is made, because the button is
        // checked right after it, with no frame in between. Index 10 shows as level 11 and stays
        // locked; 11 + 1 and 5 + 6 + 1 both give 12, which opens it.
        Content.Asset<IntVariable>("current_level_index").Value = levelIndex;
        UserData.LevelLoopCachePlayed = playedBefore;
        var button = Content.Template("scenes/samples/counters").Transform.Find("screen/wheel")!.SceneObject
            .Copy(new SceneObject("canvas", null, isInterface: true).Transform);
        Assert.Equal(isOpen, button.GetComponent<Button>()!.Interactable);
        Assert.Equal(!isOpen, button.Transform.Find("lock")!.SceneObject.ActiveSelf);
        Assert.Equal(isOpen, Data.Load("is_first_showwheel", false));
        if (!isOpen) Assert.Contains("12", button.Transform.Find("lock/level")!.GetComponent<Text>()!.Value);
    }

    [Fact]
    public void A_figure_plays_by_name_and_tells_its_moments()
    {
        var figure = Content.Make("pieces/samples/animated_king");
        var animator = figure.GetComponent<AnimatorComponent>()!;
        var moments = new List<string>();
        // A second action under the same name has to take the place of the first, so the list may
        // hold only "hit" at the end.
        animator.RegisterEvent("hit", () => moments.Add("replaced"));
        animator.RegisterEvent("hit", () => moments.Add("hit"));
        var playing = Task.FromResult<TrackEntry>(null!);
        game.Driver.Game.AsGame(() => playing = animator.PlayAnimation("attack-sword", 0, false, 2));
        game.Driver.Run(0.1f);
        Assert.True(playing.IsCompletedSuccessfully);
        var entry = playing.Result;
        Assert.Equal(("attack-sword", 2f), (entry.Name, figure.GetComponent<SkeletalAnimation>()!.TimeScale));
        game.Driver.Run(entry.Length);
        Assert.Equal(["hit"], moments);
    }
}
