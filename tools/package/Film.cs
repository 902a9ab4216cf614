/*
 * Plays two scenes in the real game and saves numbered PNG pictures of them into the folder. Shoot
 * scripts what happens, Scene starts a game with its own temporary progress and clears up after
 * it, and Record steps the game and takes the pictures. The count runs on across both scenes, so
 * the order of the Record calls is the order of the film. The content folder is looked up from the
 * working directory.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.LevelSystem;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Package;

/// The pictures of the film in the README: a level is won, and its coins furnish a room at home. film.sh makes the film of them.
sealed class Film(string folder)
{
    /// <summary>
    /// With 60 steps to a second this gives 20 pictures a second, so Record(driver, 1) writes 20
    /// files.
    /// </summary>
    const int FramesForPicture = 3;
    int count;

    internal void Shoot()
    {
        Scene(20, "{}", driver =>
        {
            driver.Run(1);
            var proof = driver.Find<LevelProof>();
            driver.Game.AsGame(() => ProofPlayer.Play(proof.Win, pace: 0.8f).Forget());
            Record(driver, 11.5f);
        });
        Scene(null, """{ "current_level_index": "20", "user_current_coin": "2400", "user_agree_privacy": "true" }""", driver =>
        {
            driver.Run(3);
            // Popups would take the taps meant for the menu, so Escape closes them one by one,
            // with time to run after each.
            for (; PopupContainer.Main.TopPopup != null; driver.Run(2)) driver.Game.InputQueue.Key(Key.Escape);
            Record(driver, 1);
            driver.Tap(driver.Find<MenuButtonTaskArea>().SceneObject);
            Record(driver, 0.8f);
            foreach (var furniture in driver.Game.Scenes.FindAll<AreaTaskItem>())
            {
                driver.Tap(furniture.SceneObject);
                Record(driver, 0.5f);
            }
            Record(driver, 2);
        });
    }

    static void Scene(int? level, string progress, Action<GameDriver> play)
    {
        var data = Directory.CreateTempSubdirectory("lavafall-").FullName;
        // The progress has to be on disk before the game starts.
        File.WriteAllText(Path.Combine(data, "masterdata_0.json"), progress);
        using (var driver = new GameDriver(GameStart.Start(new()
        {
            ContentFolder = Path.GetFullPath("content"), DataFolder = data, Seed = 7, Picture = PictureMode.OffscreenGl,
        }, level)))
        {
            driver.RunUntil(() => GameStart.Ready.IsCompleted, "the first scene is there", atMost: 3600);
            play(driver);
        }
        Directory.Delete(data, recursive: true);
    }

    void Record(GameDriver driver, float seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            if (frame % FramesForPicture == 0) driver.Screenshot(Path.Combine(folder, $"{count++:0000}.png"));
            else driver.RunFrame();
    }
}
