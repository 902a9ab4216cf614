/*
 * Breaks off scripted levels at many moments and checks that nothing of the old try reaches the
 * next one. One test plays the proof steps, leaves ever later and must still win at the end; the
 * other turns the first seconds of a level into text with Watch and expects the same text after
 * each way of leaving. GoHomeAndBack, Skip and LoseAndRetry wait until the new scene or level is
 * there, so that Watch doesn't look at the old one.
 */
using System.Globalization;
using System.Linq;

namespace Lavafall.Game.Tests.Scenarios;

/// Levels in which a script leads, left in the middle of whatever it was doing.
public sealed class LeavingTests
{
    /// <summary>
    /// Nine tries end with one that goes through the menu, as 9 is divisible by 3. Five seconds
    /// watched give four lines of text, because Watch leaves the first second out.
    /// </summary>
    const int Tries = 9, SecondsWatched = 5;

    /// Begun anew ever later, and left for home in between, the level can still be won. Who has found the flashlight in 49 keeps it.
    [Theory, InlineData(31, 0.9f), InlineData(158, 2.1f), InlineData(49, 1.7f), InlineData(75, 1.1f), InlineData(83, 1.1f)]
    public void The_level_can_still_be_won(int level, float longer)
    {
        using var game = new TestGame(level);
        var driver = game.Driver;
        for (var tried = 1; tried <= Tries; tried++)
        {
            driver.Game.AsGame(() => ProofPlayer.Play(Left()));
            // With 0.9 the first try is cut after 0.9 s and the ninth after 8.1 s, unless the
            // level is won or lost earlier.
            var left = tried * longer;
            for (; left > 0 && driver.Find<LevelComponent>().State == ELevelState.LEVEL_PLAY; left -= Clock.FixedStep)
                driver.RunFrame();
            if (tried % 3 == 0) GoHomeAndBack(driver);
            else driver.Game.AsGame(driver.Find<GameplayController>().Replay);
            driver.RunFrame();
        }
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play(Left())));

        // Asked anew for each try, because a try may change road_memory. While its Board is 0 the
        // whole proof is needed; afterwards the steps before the pin named battery are left out,
        // and battery itself is the first one played.
        IReadOnlyList<ProofStep> Left()
        {
            var steps = driver.Find<LevelProof>().Win;
            return Content.Asset<RoadMemory>("road_memory").Board == 0 ? steps : [.. steps.SkipWhile(static step => step.Pin.Name != "battery")];
        }
    }

    /// In levels that tell a story: what comes next looks, sounds and can be touched as if nobody had played before.
    /// `seconds` is when the story is in full swing, for somebody who only watches; where boards follow each other, on the first.
    [Theory]
    [InlineData(21, 4), InlineData(25, 3), InlineData(29, 6), InlineData(33, 9), InlineData(35, 8), InlineData(39, 5), InlineData(43, 14)]
    [InlineData(47, 6), InlineData(51, 11), InlineData(53, 15), InlineData(57, 3), InlineData(61, 5), InlineData(65, 4), InlineData(69, 12)]
    [InlineData(73, 8), InlineData(77, 9), InlineData(81, 26), InlineData(85, 14), InlineData(87, 1), InlineData(89, 4), InlineData(95, 5)]
    public void Nothing_is_left_behind(int level, float seconds)
    {
        string next;
        using (var other = new TestGame(level + 1)) next = Watch(other.Driver);
        using var game = new TestGame(level);
        var driver = game.Driver;
        SkipScene(driver);
        driver.Run(1);
        Retry();                                // what is told only once has been told
        var first = Watch(driver);
        Leave(Retry, first);
        Leave(() => GoHomeAndBack(driver), first);
        Leave(LoseAndRetry, first);
        Leave(() => Skip(1), next);
        Skip(-1);
        Assert.Equal(first, Watch(driver));
        // From here on the proof is being played when the level is left, where before somebody
        // only watched.
        Play();
        Leave(Retry, first);
        Play();
        Leave(() => GoHomeAndBack(driver), first);

        void Play() => driver.Game.AsGame(() => ProofPlayer.Play(driver.Find<LevelProof>().Win));

        // Watch has already used up five seconds of the try, so level 87 is left about 6 s after
        // its beginning (5 + 1) and level 81 after about 31 s (5 + 26), unless it is won or lost
        // earlier.
        void Leave(Action leave, string expected)
        {
            for (var left = seconds; left > 0 && driver.Find<LevelComponent>().State == ELevelState.LEVEL_PLAY; left -= Clock.FixedStep)
                driver.RunFrame();
            leave();
            Assert.Equal(expected, Watch(driver));
        }

        void Retry() => driver.Game.AsGame(driver.Find<GameplayController>().Replay);

        void LoseAndRetry()
        {
            TestGame.Raise("lose_level");
            driver.RunUntil(() => driver.Game.Scenes.FindObject("retry") is not null, "he can try again");
            driver.Run(1);
            // The old level is held from before the tap: once this reference equals null, that
            // level is gone, which a search for any level couldn't tell.
            var lost = driver.Find<LevelComponent>();
            game.Tap("retry", thenWait: 0);
            driver.RunUntil(() => lost == null, "the next try has begun");
        }

        void Skip(int way)
        {
            var controller = driver.Find<GameplayController>();
            var index = Content.Asset<IntVariable>("current_level_index");
            var wanted = index.Value + way;
            driver.Game.AsGame(way > 0 ? controller.OnButtonSkipByAdClicked : controller.OnButtonPreviousByAdClicked);
            driver.RunUntil(() => index.Value == wanted, "the other level is there");
        }
    }

    static void GoHomeAndBack(GameDriver driver)
    {
        driver.Game.AsGame(driver.Find<GameplayController>().GoToMenu);
        driver.RunUntil(() => driver.Game.Scenes.FindFirst<MenuController>() is not null, "he is at home");
        driver.Run(1);
        driver.Game.AsGame(driver.Find<MenuController>().OnGoLevel);
        driver.RunUntil(() => driver.Game.Scenes.FindFirst<GameplayController>() is not null, "he is back");
        driver.RunFrame();
        SkipScene(driver);
    }

    /// <summary>
    /// The pattern also fails for null, so a level without a cut scene, or with one that has ended,
    /// is left as it is.
    /// </summary>
    static void SkipScene(GameDriver driver)
    {
        if (driver.Find<CutSceneController>() is { IsPlaying: true } scene) driver.Game.AsGame(scene.Skip);
    }

    /// What the player sees, hears and can do in the first seconds, once everything has come in.
    static string Watch(GameDriver driver)
    {
        var seen = new List<string>();
        for (var second = 1; second <= SecondsWatched; second++)
        {
            driver.Run(1);
            if (second == 1) continue;
            var eye = Camera.Main!.Transform.Position;
            // A tune that has faded to 0.01 or less doesn't count, but one still sounding from the
            // last try raises the number.
            var songs = driver.Game.Scenes.FindAll<AudioSource>()
                .Count(one => one is { IsPlaying: true, IsTune: true, Volume: > 0.01f });
            var buttons = driver.Find("hud").GetComponentsInChildren<Button>().Where(button => button.IsInteractable)
                .Select(button => button.Name).Intersect(["settings", "replay", "home"]);
            // One decimal and the invariant culture keep the text equal on each machine and hide
            // tiny drifts of the camera.
            seen.Add(string.Create(CultureInfo.InvariantCulture,
                $"{second} s: {driver.Find<LevelComponent>().State}, camera at {eye.X:0.0} {eye.Y:0.0}, size {Camera.Main.Size:0.0}, "
                + $"pins {driver.Find<InputManager>().CanTouch}, music {songs}, {string.Join(' ', buttons)}"));
        }
        return string.Join('\n', seen);
    }
}
