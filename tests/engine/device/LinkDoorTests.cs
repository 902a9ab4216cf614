/*
 * Checks that LinkDoor.HandOver gets a link through to Engine.Device.LinkArrived while a LinkDoor
 * is open on the same data folder, in the order of sending, and that it answers false before the
 * door opens and after it is disposed.
 */
namespace Lavafall.Engine.Tests.Devices;

public class LinkDoorTests
{
    [Fact]
    public void A_later_start_hands_its_link_to_the_running_game()
    {
        using var game = new TestRuntime();
        var data = game.Runtime.Options.DataFolder;
        var arrived = new List<string>();
        Engine.Device.LinkArrived += arrived.Add;
        Assert.False(LinkDoor.HandOver(data, "lavafall://?id=early"));
        using (new LinkDoor(data))
        {
            // A busy machine may need more than one knock.
            foreach (var link in new[] { "lavafall://?id=kingdom", "lavafall://?id=losttreasure" })
                Assert.True(SpinWait.SpinUntil(() => LinkDoor.HandOver(data, link), 5000));
            // Frames are run inside the wait, as the links may need several to arrive; it ends
            // with the second link or after 5000 ms.
            Assert.True(SpinWait.SpinUntil(() =>
            {
                game.Frames(1);
                return arrived.Count == 2;
            }, 5000));
        }
        Assert.Equal(["lavafall://?id=kingdom", "lavafall://?id=losttreasure"], arrived);
        Assert.False(LinkDoor.HandOver(data, "lavafall://?id=late"));
        Assert.Empty(game.Errors);
    }
}
