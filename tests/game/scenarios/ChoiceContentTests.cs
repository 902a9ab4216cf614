/*
 * Plants known mistakes in copies of real level files and expects the content check to name each
 * of them. The check runs once over a temporary content folder, so all the mistakes must be found
 * together.
 */
using System.IO;

namespace Lavafall.Game.Tests.Scenarios;

public sealed class ChoiceContentTests
{
    /// <summary>
    /// In each file the sound text is replaced by the broken one. If a level is edited and the
    /// sound text is gone, nothing is replaced and the test fails.
    /// </summary>
    static readonly (string File, string Sound, string Broken, string Complaint)[] mistakes =
    [
        ("card_table.json", "\"enemyAttackTransform\"", "\"jokerCardOrder\": 4, \"enemyAttackTransform\"", "jokerCardOrder is 4"),
        ("level_083.json", "\"numPiece\": 9", "\"numPiece\": 8", "numPiece is 8"),
        ("level_075.json", "\"winStep2Index\": 2", "\"winStep2Index\": 3", "winStep2Index is 3"),
    ];

    /// A level that could never be won, or not be played at all, is found before anybody plays it.
    [Fact]
    public void A_choice_that_leads_nowhere_is_a_mistake()
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        var levels = Directory.CreateDirectory(Path.Combine(folder, "levels")).FullName;
        try
        {
            // All other content is only linked. The levels need a real folder, because writing
            // through a link would change the true files.
            foreach (var entry in new DirectoryInfo(Checkout.Content).GetFileSystemInfos())
                if (entry.Name != "levels") File.CreateSymbolicLink(Path.Combine(folder, entry.Name), entry.FullName);
            File.Copy(Path.Combine(Checkout.Content, "levels/level.json"), Path.Combine(levels, "level.json"));
            foreach (var (file, sound, broken, _) in mistakes)
                File.WriteAllText(Path.Combine(levels, file),
                    File.ReadAllText(Path.Combine(Checkout.Content, "levels", file)).Replace(sound, broken));
            var found = Content.CheckAll(folder);
            // Further findings do no harm; each planted one must appear with its file and its
            // value.
            foreach (var (file, _, _, complaint) in mistakes)
                Assert.Contains(found, mistake => $"{mistake}".Contains(file) && mistake.Text.Contains(complaint));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
