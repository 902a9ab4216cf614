/*
 * Runs one whole game for the place named in a text and returns a Recording of what was heard.
 * Hear makes a temporary data folder, Start writes the save into it and launches the game, and the
 * recording follows the game's ticks while a Play method, WinRace or a plain wait acts as the
 * player. LevelOf, SeedOf, IsLoss and IsFall read the text to choose that path. In a window, the
 * device's output replaces the mixed samples once the game is closed.
 */
using System.Globalization;
using System.Linq;
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;
using Orvane.UI;
using SDL;

namespace Lavafall.Bench.Sound;

/// One game that is listened to: a level that somebody wins (`12`) or loses (`lose:12`), also on his climb in the tower
/// (`fall:12`), with the popup of its end and the way on; home; the prize of a won race (`race`); a page or popup of home by the
/// name of its template, where he presses one button after the other, beginning with this one: `kingdom_page/attack`; or ten
/// minutes of somebody who does whatever comes to his mind (`evening:7`, with a seed).
static class Visit
{
    /// <summary>
    /// Seconds of the game, not of the clock on the wall: in a window Slowness stretches them.
    /// </summary>
    const float TimeAtEnd = 15, TimeInNext = 6, TimeAtHome = 12, TimeOnPage = 40, TimeBetweenTouches = 2.5f, PatienceForEnd = 60;
    /// <summary>
    /// Counted from one, while the save counts from zero: Start writes 59.
    /// </summary>
    const int LevelOfGuest = 60;
    const float Glance = 0.25f, TimeOfEvening = 600;
    const int FloorOfFall = 3;
    const string Loss = "lose:", Fall = "fall:", Evening = "evening:";

    /// In a window, so that it keeps up also on a busy machine.
    const int Slowness = 4;

    /// <summary>
    /// Without `saveIn` only the returned recording remains: its files lie in the temporary folder
    /// and go with it.
    /// </summary>
    internal static Recording Hear(string place, string? saveIn, bool inWindow)
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        var file = Path.Combine(saveIn ?? folder, place.Replace(':', '-').Replace('/', '-'));
        try
        {
            // SDL looks at these hints when it opens its audio, so they must be set before Start.
            if (inWindow) RecordDevice(file + ".raw");
            Recording recording;
            // The recording is disposed first and lets go of the game's tick before the driver
            // ends. It is declared outside because its samples are needed afterwards.
            using (var driver = Start(place, folder, inWindow))
            using (recording = new(driver.Game, inWindow ? Slowness : 0))
            {
                driver.RunUntil(() => GameStart.Ready.IsCompleted, "the first scene is on the stage", atMost: 3600);
                if (IsFall(place)) BeginClimb(driver);
                if (LevelOf(place) != null) PlayLevel(driver, IsLoss(place));
                else if (place == "home") driver.Run(TimeAtHome);
                else if (place == "race") WinRace(driver);
                else if (SeedOf(place) is { } seed) PlayFreely(driver, seed);
                else PlayPage(driver, place.Split('/')[0], place.Split('/')[1..]);
                if (saveIn != null) driver.Screenshot(file + ".png");
            }
            // Read only now, with the driver disposed. The samples change, but tracks, starts and
            // the first touch still come from the mixer.
            if (inWindow) recording.Replace(file + ".raw");
            if (saveIn == null) return recording;
            recording.Save(file + ".wav");
            recording.SaveList(file + ".txt");
            return recording;
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    static void RecordDevice(string file)
    {
        SDL3.SDL_SetHint("SDL_AUDIO_DRIVER", "disk");
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", file);
        // Must match the slowness given to the recording: with 4, sixty frames take at least four
        // real seconds, and the device has to take its sound at the same pace.
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_TIMESCALE", $"{Slowness}");
    }

    static bool IsFall(string place) => place.StartsWith(Fall, StringComparison.Ordinal);
    static bool IsLoss(string place) => place.StartsWith(Loss, StringComparison.Ordinal) || IsFall(place);

    /// <summary>
    /// `12`, `lose:12` and `fall:12` give 12; `home` and `evening:7` do not parse and give null.
    /// </summary>
    static int? LevelOf(string place) =>
        int.TryParse(IsLoss(place) ? place.Split(':')[1] : place, CultureInfo.InvariantCulture, out var level) ? level : null;

    static int? SeedOf(string place) => place.StartsWith(Evening, StringComparison.Ordinal)
        ? int.Parse(place[Evening.Length..], CultureInfo.InvariantCulture) : null;

    static GameDriver Start(string place, string folder, bool inWindow)
    {
        File.WriteAllText(Path.Combine(folder, "masterdata_0.json"), $$"""
            { "current_level_index": "{{LevelOfGuest - 1}}", "user_agree_privacy": "true", "is_intro_completed": "true",
              "chess_towerkeyIsFirstOpen": "true", "IS_SHOW_TUTORIAL_KINGDOM": "true", "IS_SHOW_TUTORIAL_DECOR": "true",
              "daily_show_time": "\"{{DateTime.Now:s}}\"" }
            """);
        File.WriteAllText(Path.Combine(folder, "services.json"), """{ "ad_outcome": "completed" }""");
        return new(GameStart.Start(new()
        {
            ContentFolder = Benchmarks.Content, DataFolder = folder, Seed = 1,
            Picture = inWindow ? PictureMode.Window : PictureMode.None,
        }, LevelOf(place)));
    }

    /// Then he looks at the popup for a while, and goes on.
    static void PlayLevel(GameDriver driver, bool isLoss)
    {
        ProofRound.Play(driver, () =>
        {
            var proof = Runtime.Current.Scenes.FindFirst<LevelProof>()!;
            return ProofPlayer.Play(isLoss ? proof.Lose : proof.Win);
        });
        // Looks every 2.5 s while `left` goes from 60 down to 0: 25 looks, and then it throws.
        // Each look makes at most one tap.
        for (var left = PatienceForEnd;; left -= TimeBetweenTouches)
        {
            if (left < 0) throw new TimeoutException($"After {PatienceForEnd} s no popup tells how the level has ended.");
            driver.Run(TimeBetweenTouches);
            if (driver.Game.Scenes.Find("menu") != null) return;                // some levels lead home
            if (End != null) break;
            // A story lies over the board, or a picture that is whole again.
            if (PopupContainer.Main.OrderedPopupIds.Count > 0) driver.TapScreen(new Vector2(Screen.Width, Screen.Height) / 2);
            else if (ButtonsInReach(driver) is [var next, ..]) driver.Tap(next.SceneObject);
        }
        driver.Run(TimeAtEnd);
        // BeginClimb has set this for `fall:12`. The way on then leads through the tower and out
        // of it, not over retry.
        if (UserData.IsChessModeOpen)
        {
            driver.Tap(driver.Find("tower"));
            driver.Run(TimeAtEnd);
            driver.Tap(driver.Find("leave"));
        }
        else if (End is { } end) driver.Tap(driver.Find(end is WinView ? "next" : "retry"));
        driver.Run(TimeInNext);
        // A story may come before the next level.
        while (driver.Game.Scenes.FindFirst<CutSceneController>() is { IsPlaying: true }) driver.Run(1);
    }

    /// He has come some way up already.
    static void BeginClimb(GameDriver driver) => driver.Game.AsGame(() =>
    {
        var tower = Content.Asset<ChessTowerContainer>("chess_tower");
        tower.BeginFirstDay();
        tower.InitData();
        // Written after InitData, so that the floor stands whatever that call puts there.
        tower.CurrentLevelIndex = tower.PreviousLevelIndex = FloorOfFall;
        UserData.IsChessModeOpen = true;
    });

    static void WinRace(GameDriver driver)
    {
        CloseGreetings(driver);
        driver.Game.AsGame(() =>
        {
            var race = Content.Asset<RaceContainer>("race");
            // Wins are counted until the race itself says it is won, and only then is its popup
            // shown.
            race.Join();
            while (!race.IsWon) race.CountWin();
            Content.Asset<Home>("home").Show("RaceEventPopup");
        });
        driver.RunUntil(() => driver.Game.Scenes.FindObject("claim") != null, "the planes have arrived");
        driver.Run(TimeBetweenTouches);
        driver.Tap(driver.Find("claim"));
        driver.Run(TimeAtHome);
    }

    static View? End => (View?)Runtime.Current.Scenes.FindFirst<WinView>() ?? Runtime.Current.Scenes.FindFirst<LoseView>();

    static void PlayFreely(GameDriver driver, int seed)
    {
        var player = new Rough.Player(driver, seed);
        var (music, effects) = (Content.Asset<FloatVariable>("music_volume"), Content.Asset<FloatVariable>("sfx_volume"));
        // Unscaled time, so slowing or halting the game's own time does not lengthen the evening:
        // 600 s at 0.25 s a look are about 2400 looks.
        for (var end = driver.Game.Clock.UnscaledNow + TimeOfEvening; driver.Game.Clock.UnscaledNow < end; driver.Run(Glance))
        {
            player.Act();
            effects.Value = 1;                              // he finds the switches, too
            // Resuming is raised only when the volume was found changed, not at every look.
            if (music.Value == 1) continue;
            music.Value = 1;
            driver.Game.AsGame(() => Content.Asset<ScriptableEventAudioHandle>("resume_music").Raise(AudioHandle.invalid));
        }
    }

    /// They open by themselves, one after the other.
    static void CloseGreetings(GameDriver driver)
    {
        // Five half seconds in a row without closing anything end it. A pop sets `quiet` to 0 and
        // the loop adds 0.5 at once, so four more must follow. A popup in motion is left to a
        // later step.
        for (var quiet = 0f; quiet < TimeBetweenTouches; quiet += 0.5f)
        {
            driver.Run(0.5f);
            var popups = PopupContainer.Main;
            if (popups.Popups.Count == 0 || popups.IsInTransition) continue;
            driver.Game.AsGame(() => popups.Pop(playAnimation: false, popups.Popups.Count));
            quiet = 0;
        }
    }

    static void PlayPage(GameDriver driver, string template, string[] buttons)
    {
        CloseGreetings(driver);
        driver.Game.AsGame(() =>
        {
            UserData.AddCoin(1_000_000);
            UserData.AddStarExchange(100);
            UserData.AddBomb(10);
            Content.Asset<Home>("home").Show(template);
        });
        driver.Run(TimeBetweenTouches);
        foreach (var button in buttons)
        {
            driver.Tap(driver.Find(button));
            driver.Run(TimeBetweenTouches);
        }
        // The button touched least comes next, the first found among equals, so 40 s give about 16
        // touches spread over the page. Presses named in the place are not counted.
        var touches = new Dictionary<string, int>();
        for (var end = driver.Game.Clock.Now + TimeOnPage; driver.Game.Clock.Now < end; driver.Run(TimeBetweenTouches))
        {
            if (ButtonsInReach(driver).MinBy(button => touches.GetValueOrDefault(PathOf(button.Transform))) is not { } next) continue;
            touches[PathOf(next.Transform)] = touches.GetValueOrDefault(PathOf(next.Transform)) + 1;
            driver.Tap(next.SceneObject);
        }
    }

    /// <summary>
    /// The graphic that input finds at the button's centre must belong to it, be it a label inside.
    /// Under a popup or curtain another one answers.
    /// </summary>
    static List<Button> ButtonsInReach(GameDriver driver) => driver.Game.Scenes.FindAll<Button>().FindAll(button =>
        button.IsInteractable && !LeadsAway(button) && driver.Game.Input.Route
            .FindGraphic(Canvas.ToScreen(button.Center))?.SceneObject.GetComponentInParent<Button>() == button);

    /// <summary>
    /// Touching these could end the visit to the page. Taps by name through Find are not held back
    /// by it.
    /// </summary>
    static bool LeadsAway(Button button) =>
        button.Name is "close" or "back" or "play" or "home" or "replay" or "settings"
        || button.SceneObject.GetComponentInParent<HomeEntry>() != null;

    /// <summary>
    /// Names from the root down, as `root/panel/buy`. A button built anew under the same names
    /// keeps its count, and siblings of one name share it.
    /// </summary>
    static string PathOf(Transform place) =>
        place.Parent is { } parent ? $"{PathOf(parent)}/{place.SceneObject.Name}" : place.SceneObject.Name;
}
