/*
 * Tests `SkeletalAnimation` on the game's own content folder, so a renamed rig, clip or slot there
 * makes these tests fail. `King` makes the figure that most of them use, and `game.Run` moves it
 * on with whole frames.
 */
using Lavafall.Engine.Animation;

namespace Lavafall.Engine.Tests.Animation;

public sealed class SkeletalAnimationTests : IDisposable
{
    readonly TestRuntime game = new(Checkout.Content);

    public void Dispose() => game.Dispose();

    SkeletalAnimation King(bool active = true, params SkinDesign[] skins)
    {
        var node = new SceneObject("king");
        // The object stays inactive until the asset is set, because the component creates its
        // state when the object first becomes active.
        node.SetActive(false);
        var king = node.AddComponent<SkeletalAnimation>();
        king.Asset = new(game.Runtime.Art.Sprite("rigs/king"), [], skins);
        node.SetActive(active);
        return king;
    }

    [Fact]
    public void State_is_missing_until_the_object_is_created()
    {
        var king = King(active: false);
        Assert.Null(king.AnimationState);
        // A name given before there is a state is kept, and starts playing once the state is
        // created.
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
        // 0.1 s more than the clip lasts, so its end is passed and the handler has switched to
        // "idle".
        game.Run(king.Skeleton!.Data.Duration("attack-sword") + 0.1f);
        Assert.Equal((1, "idle"), (done, king.AnimationName));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Initialised_again_it_starts_anew_and_keeps_a_skin_that_was_put_together()
    {
        var king = King(skins: new SkinDesign("winter", game.Runtime.Art.Sprite("rigs/king-winter")));
        king.AnimationName = "walk";
        // Moves "walk" away from 0, so that the time of 0 further down proves a new start.
        game.Run(0.3f);
        var skin = new Skin("temp");
        var figure = king.GetSkeleton();
        // "temp" exists only on this figure and not among the skins of its data, so the new start
        // can't find it there by name.
        skin.AddSkin(figure.Data.GetSkin("winter"));
        (figure.Skin, king.InitialSkinName) = (skin, "temp");

        king.Initialize(overwrite: true);
        Assert.Equal(0, king.AnimationState!.Current(0)!.Time);
        // The skeleton is asked for again after the new start; its torso must still come from the
        // winter skin.
        figure = king.GetSkeleton();
        Assert.Equal("rigs/king-winter/torso", figure.Worn(figure.Data.FindSlot("torso"))!.Name);
    }

    [Fact]
    public void Every_figure_of_the_game_has_its_drawings_and_clips()
    {
        // The names are read from the file itself, so a figure added there is tested without a
        // change here.
        var file = Path.Combine(Checkout.Content, "characters", "rigs", "assets.json");
        foreach (var node in ContentReader.Read("characters/rigs/assets", File.ReadAllBytes(file)).Members)
        {
            var data = Content.Asset<SkeletonAsset>(node.Key).Data;
            var state = new AnimationState(data);
            var figure = new Skeleton(data);
            // A plane has no rest.
            state.SetAnimation(0, data.FindAnimation("idle") == null ? "fly" : "idle", loop: true);
            state.Apply(figure);
            var shown = 0;
            for (var slot = 0; slot < data.Slots.Count; slot++)
                if (figure.IsVisible(slot)) shown++;
            // One visible slot is enough; the key tells which figure failed.
            Assert.True(shown > 0, node.Key);
        }
    }
}
