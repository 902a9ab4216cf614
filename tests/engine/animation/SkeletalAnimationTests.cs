using Lavafall.Engine.Animation;

namespace Lavafall.Engine.Tests.Animation;

public sealed class SkeletalAnimationTests : IDisposable
{
    readonly TestRuntime game = new(TestRuntime.GameContent);

    public void Dispose() => game.Dispose();

    SkeletalAnimation King(bool active = true, params SkinDesign[] skins)
    {
        var node = new SceneObject("king");
        node.SetActive(false);
        var king = node.AddComponent<SkeletalAnimation>();
        king.Asset = new("rigs/king", [], skins);
        node.SetActive(active);
        return king;
    }

    [Fact]
    public void State_is_missing_until_the_object_is_created()
    {
        var king = King(active: false);
        Assert.Null(king.AnimationState);
        king.AnimationName = "walk";
        king.SceneObject.SetActive(true);
        Assert.Equal("walk", king.AnimationState!.Current(0)!.Name);
    }

    [Fact]
    public void Moves_with_the_frames_and_shows_what_the_frame_started()
    {
        var king = King();
        var done = 0;
        king.AnimationState!.SetAnimation(0, "attack-sword", loop: false).Completed += _ =>
        {
            done++;
            king.AnimationName = "idle";
        };
        game.Run(king.Skeleton!.Data.Duration("attack-sword") + 0.1f);
        Assert.Equal((1, "idle"), (done, king.AnimationName));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Initialised_again_it_starts_anew_and_keeps_a_skin_that_was_put_together()
    {
        var king = King(skins: new SkinDesign("winter", "rigs/king-winter"));
        king.AnimationName = "walk";
        game.Run(0.3f);
        var skin = new Skin("temp");
        skin.AddSkin(king.Skeleton!.Data.GetSkin("winter"));
        (king.Skeleton.Skin, king.InitialSkinName) = (skin, "temp");

        king.Initialize(overwrite: true);
        Assert.Equal(0, king.AnimationState!.Current(0)!.Time);
        Assert.Equal("rigs/king-winter/torso", king.Skeleton.Worn(king.Skeleton.Data.FindSlot("torso"))!.Name);
    }

    [Fact]
    public void Every_figure_of_the_game_stands_on_the_ground_and_knows_its_clips()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(TestRuntime.GameContent, "art", "rigs"), "*.svg"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (name.StartsWith("weapon") || name.StartsWith("king-armour") || name is "chest" or "coin") continue;
            var data = new SkeletonAsset("rigs/" + name, []).Data;
            Assert.True(data.Duration("idle") > 0, name);
            var figure = new Skeleton(data);
            var state = new AnimationState(data);
            state.SetAnimation(0, "idle", loop: true);
            state.Apply(figure);
            Assert.True(figure.IsVisible(data.FindSlot("head") is >= 0 and var head ? head : data.FindSlot("body")), name);
        }
    }
}
