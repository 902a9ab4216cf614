using Lavafall.Engine.Animation;

namespace Lavafall.Engine.Tests.Animation;

public class SkeletonTests
{
    readonly Skeleton figure = new(Figures.Stick());

    string Wears(string slot) => figure.Worn(figure.Data.FindSlot(slot))!.Name;

    [Fact]
    public void Later_skins_win_and_missing_pictures_come_from_the_default_one()
    {
        var outfit = new Skin("temp");
        outfit.AddSkin(figure.Data.GetSkin("red"));
        outfit.AddSkin(figure.Data.GetSkin("hat"));
        figure.Skin = outfit;
        Assert.Equal("plain torso", Wears("torso"));        // only the setup pose puts it on
        figure.SetSlotsToSetupPose();
        Assert.Equal(("red arm", "hat torso"), (Wears("arm"), Wears("torso")));

        figure.Skin = figure.Data.GetSkin("hat");
        figure.SetSlotsToSetupPose();
        Assert.Equal(("plain arm", "hat torso"), (Wears("arm"), Wears("torso")));
        Assert.Throws<KeyNotFoundException>(() => figure.Data.GetSkin("blue"));
    }

    [Fact]
    public void A_bone_turns_clockwise_about_its_joint_and_carries_what_hangs_on_it()
    {
        var arm = figure.Data.FindBone("arm");
        figure.Pose[figure.Data.FindBone("torso")].Angle = 90;
        figure.Pose[arm].Y = 1;
        figure.Arrange();
        // The arm's joint is 1 above the body's: a quarter turn to the right puts it beside, one more unit further out.
        Assert.Equal(2, figure.JointPosition(arm).X, 4);
        Assert.Equal(1, figure.JointPosition(arm).Y, 4);
    }
}
