/*
 * Plays one round in a process of its own and works in two ways. Without slips in the task, each
 * third frame is handed to Vanishing and RoomLimits, which both answer through Report. With slips,
 * nothing is searched: the pictures around their frames are taken and then compared. Both ways
 * must count frames alike, since the frame number is what ties a slip to its pictures.
 */
using System.Globalization;
using System.Linq;
using Lavafall.Engine;
using Orvane.UI;

namespace Lavafall.Bench.Levels;

/// One round: a recorded line, or the luck of a random order. With slips from an earlier one it takes their pictures.
sealed record SlipTask(int Level, string Line, string? Folder = null, Slip[]? Slips = null)
{
    internal const string Solution = "solution", Mistake = "mistake";

    /// <summary>
    /// Needs a folder, which tasks of the searching pass do not have.
    /// </summary>
    internal string FileOf(int frame) => Path.Combine(Folder!, $"{Level:000}-{Line}-{frame:00000}.png");
}

sealed record SlipEnd(SlipTask Task, List<Slip> Slips);

/// Plays a round up to the popup of its end, and looks at all that is drawn.
sealed class SlipWatch
{
    /// From this order on, things hover above the whole board.
    internal const int Above = 60;

    const string Word = "slips/player";
    const int FramesBetweenLooks = 3;
    const float SecondsToPopup = 4;

    readonly RenderList list = new();
    readonly List<Slip> found = [];
    readonly RoomLimits limits;
    readonly Vanishing vanishing;
    /// <summary>
    /// `walls` is a hash of where all walls stood at the last look.
    /// </summary>
    int frame, walls;

    SlipWatch() => (limits, vanishing) = (new(Report), new(Report));

    [Command(Word)]
    internal static void Serve(string[] words) => RoundProcess<SlipTask, SlipEnd>.Serve(Play);

    internal static RoundProcess<SlipTask, SlipEnd> Start() => new(Word);

    static SlipEnd Play(SlipTask task)
    {
        var watch = new SlipWatch();
        BoardRounds.Visit($"{task.Level}", 1, driver =>
        {
            ProofRound.Play(driver, () => task.Line switch
            {
                SlipTask.Solution => ProofPlayer.Play(OrderWorker.Proof.Win),
                SlipTask.Mistake => ProofPlayer.Play(OrderWorker.Proof.Lose),
                var luck => ProofPlayer.PlayAtRandom(double.Parse(luck, CultureInfo.InvariantCulture)),
            }, Look);
            // Goes on for at most four seconds after the play, and stops as soon as a popup is
            // there.
            for (var left = SecondsToPopup; left > 0 && driver.Game.Scenes.FindFirst<LoseView>() == null && driver.Game.Scenes.FindFirst<WinView>() == null; left -= Clock.FixedStep)
            {
                driver.RunFrame();
                Look();
            }

            bool Look()
            {
                watch.frame++;
                // The file is named one frame ahead: for a slip in frame 120 this happens at 116
                // and 119, for the pictures of frames 117 and 120.
                if (task.Slips == null) watch.Look(driver.Game.Scenes);
                else if (Array.Exists(task.Slips, slip => watch.frame + 1 == slip.Frame || watch.frame + 1 == slip.Frame - FramesBetweenLooks))
                    driver.Game.Picture.ScreenshotFile = task.FileOf(watch.frame + 1);
                return false;
            }
        });
        // What sticks or is outside is kept as it is; what came or went must also show in the
        // pictures.
        return new(task, task.Slips == null ? watch.found
            : [.. task.Slips.Where(slip => slip.Kind is SlipKind.Sticks or SlipKind.Outside || SlipPictures.Differ(task.FileOf(slip.Frame - FramesBetweenLooks), task.FileOf(slip.Frame), slip.Area))]);
    }

    /// What moves with the whole board is no slip.
    void Look(Scenes scenes)
    {
        if (frame % FramesBetweenLooks != 0) return;
        var places = default(HashCode);
        foreach (var one in WallEdges.All) places.Add(one.Transform.ToWorld);
        // The left side is read before the new hash is stored, so this compares old with new.
        // After a move Vanishing starts afresh, or the whole board would seem to have gone; the
        // times in RoomLimits stay.
        if (walls != (walls = places.ToHashCode()))
        {
            vanishing.Forget();
            return;
        }
        var drawn = list.Gather(scenes);
        vanishing.Look(drawn);
        limits.Look(drawn, FramesBetweenLooks * Clock.FixedStep);
    }

    /// <summary>
    /// Turns an area on the board into pixels of the picture, and drops it if its middle is out of
    /// view.
    /// </summary>
    void Report(SlipKind kind, Renderer one, float size, Rect area)
    {
        const int unitsPerPixel = 2;
        var view = area.Transformed(Camera.Main!.ToView);
        var seen = new Rect(view.X / unitsPerPixel, view.Y / unitsPerPixel, view.Width / unitsPerPixel, view.Height / unitsPerPixel);
        if (!new Rect(0, 0, Screen.Width / unitsPerPixel, Screen.Height / unitsPerPixel).Contains(seen.Center)) return;
        var thing = BoardThings.ThingOf(one.Transform).Name;
        // The size is scaled as its box is: 0.5 square units in a box of 2 x 2 that is seen as 100
        // x 100 make 0.5 * 10000 / 4 = 1250 pixels.
        found.Add(new(kind, thing == one.Name ? thing : $"{thing}/{one.Name}", frame, size * seen.Width * seen.Height / (area.Width * area.Height), seen));
    }
}
