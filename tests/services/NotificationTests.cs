/*
 * Checks how LocalNotifications shows reminders through a message bus, and that the game goes on
 * when the bus hangs, dies or is missing. Begin installs a center for an address and takes the
 * focus from the game, as reminders appear while the player is away. The service answers from
 * another process, so tests poll with Until, which runs frames between looks. The last test covers
 * the picture files that messages use as icons.
 */
using System.Diagnostics;
using Lavafall.Engine;
using Orvane;
using Orvane.Services;

namespace Lavafall.Services.Tests;

public sealed class NotificationTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent();

    public void Dispose() => game.Dispose();

    /// A busy machine may let the service wait.
    LocalNotifications Begin(string? address, float patience = 30)
    {
        LocalNotifications center = null!;
        game.Runtime.AsGame(() => OutsideServices.Notifications = center =
            new(new(address) { Patience = TimeSpan.FromSeconds(patience) }));
        game.Runtime.SetFocus(false);
        return center;
    }

    /// <summary>
    /// The time is now, so the reminder is due as soon as it is scheduled.
    /// </summary>
    static Reminder Due(string id = "daily") =>
        new("tests", id, "text_remind_king", "Plain words") { Time = Calendar.Now };

    /// Another program answers in its own time.
    void Until(Func<bool> isSo, string what)
    {
        // The condition is tested before anything else, so one that already holds passes without a
        // frame.
        for (var wait = Stopwatch.StartNew(); !isSo(); Thread.Sleep(2))
        {
            Assert.True(wait.Elapsed.TotalSeconds < 30, $"Not within 30 s: {what}");
            game.Frames();
        }
    }

    [OnMessageBus]
    public void A_reminder_stands_on_the_desktop_until_the_player_is_back()
    {
        using var bus = new MessageBus();
        var center = Begin(bus.Address);
        var clicked = new List<string>();
        center.Clicked += reminder => clicked.Add(reminder.Identifier);

        center.Schedule(Due());
        Until(() => bus.Shown is [_], "the message");
        var (id, message) = bus.Shown[0];
        Assert.Equal(("The king says hello", "Plain words"), (message.Title, message.Text));
        Assert.True(new FileInfo(message.Icon).Length > 0);

        // The same identifier, "daily", takes the place of the earlier message: one stays on show,
        // with the number it had, so the click below can still use it.
        center.Schedule(Due() with { Message = "A day later" });
        Until(() => bus.Shown is [var one] && one.Value.Text == "A day later", "the message that takes its place");
        bus.Click(id);
        Until(() => clicked is ["daily"], "the click");

        center.Schedule(Due("other"));
        Until(() => bus.Shown.Length == 2, "another message");
        game.Runtime.SetFocus(true);
        center.DismissAll();
        // Click doesn't take a message off the fake desktop, so two stood there. DismissAll must
        // take away one of them and leave one.
        Until(() => bus.Shown is [_], "the end of the message");
        // The player is back, so this one must not appear. Count stays at 2: "daily" and "other",
        // as the replacement didn't add to it.
        center.Schedule(Due("here"));
        game.Run(0.5f);
        Assert.Equal((2, 0), (bus.Count, game.Warnings.Count));
    }

    [OnMessageBus]
    public void A_service_that_hangs_and_then_dies_costs_one_warning()
    {
        using var bus = new MessageBus { Hangs = true };
        var center = Begin(bus.Address, patience: 0.5f);
        center.Schedule(Due());
        Until(() => game.Warnings.Count > 0, "the warning");
        bus.Die();
        center.Schedule(Due());
        // Twice the patience of 0.5 seconds: a second warning would have had time to come up, and
        // the frames after it would have reported it.
        Thread.Sleep(1000);
        game.Run(1);
        Assert.Contains("window asks for attention", Assert.Single(game.Warnings));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(null, 0)]
    [InlineData("unix:path=/nowhere/bus", 1)]
    public void Without_a_bus_the_game_goes_on(string? address, int warnings)
    {
        var center = Begin(address);
        center.Schedule(Due());
        if (warnings > 0) Until(() => game.Warnings.Count > 0, "the warning");
        // Without an address there is no warning to wait for, so the game just runs for a while
        // before the count.
        game.Run(1);
        Assert.Equal((warnings, 0), (game.Warnings.Count, game.Errors.Count));
    }

    [Fact]
    public void A_picture_that_was_cut_off_is_written_again()
    {
        var folder = Directory.CreateDirectory(Path.Combine(game.DataFolder, "pictures")).FullName;
        // What an interrupted write leaves behind. It must neither be taken for the picture nor
        // remain: the folder ends with one file.
        File.WriteAllText(Path.Combine(folder, "ui-app-icon.png.part"), "half");
        string? file = null;
        game.Runtime.AsGame(() => Find().Forget());
        Until(() => file != null, "the picture");
        // A PNG file begins with the byte 0x89.
        Assert.Equal(0x89, File.ReadAllBytes(file!)[0]);
        Assert.Equal(file, Assert.Single(Directory.GetFiles(folder)));

        async Task Find() => file = await MessagePictures.FileFor("ui/app-icon");
    }
}
