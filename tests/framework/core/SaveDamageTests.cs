/*
 * Spoils the files of the save store in many ways and checks what the next load finds, what is
 * reported and what stays on disk. Each test has a SaveFolder of its own, because xUnit creates
 * the class anew for every case and disposes it afterwards. Most tests save coins, touch a file by
 * name, call Data.LoadAll as a new start would, and compare the coins with the number that should
 * have survived.
 */
using Orvane;

namespace Lavafall.Framework.Tests.Core;

public class SaveDamageTests : IDisposable
{
    /// <summary>
    /// Each save moves the text of Main to Previous, so two saves are needed before both exist.
    /// </summary>
    const string Main = "masterdata_0.json", Previous = "masterdata_0.previous.json";

    readonly SaveFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// What may happen to a file of our own, by name.
    static readonly Dictionary<string, Action<string>> Damages = new()
    {
        ["truncated"] = path => Resize(path, new FileInfo(path).Length / 2),
        ["zeros"] = path => File.WriteAllBytes(path, new byte[500]),
        ["huge"] = path => Resize(path, 3L << 30),
        ["longer"] = path => File.AppendAllText(path, "\"}"),
        ["bad letters"] = path => File.WriteAllBytes(path, [.. "{\"a\":\""u8, 0xC3, .. "\"}"u8]),
        ["another form"] = path => File.WriteAllText(path, "[1, 2]"),
    };

    /// <summary>
    /// The cases carry only the names; the test looks up the action by its key.
    /// </summary>
    public static TheoryData<string> DamageNames => new(Damages.Keys);

    [Theory, MemberData(nameof(DamageNames))]
    public void Damaged_file_is_kept_aside_and_the_save_before_it_loads(string damage)
    {
        SaveCoins(1);
        SaveCoins(2);
        Damages[damage](folder.File(Main));
        // Measured before loading, which moves the damaged file to another name; the same length
        // later shows that it was kept as it was.
        var size = new FileInfo(folder.File(Main)).Length;

        Data.LoadAll();
        Assert.Equal((1, SaveLoss.Newest), (Data.Load("coins", 0), Data.Loss));
        Assert.Contains(Main, Assert.Single(folder.Errors));

        SaveCoins(3);
        Data.LoadAll();
        Assert.Equal(3, Data.Load("coins", 0));
        Assert.Equal(size, new FileInfo(folder.File("masterdata_0.damaged-1.json")).Length);
        // Previous still holds 1: the save of 3 must not push the damaged text over the last good
        // one.
        Assert.Equal("{\"coins\":\"1\"}", folder.Text(Previous));
    }

    [Theory, MemberData(nameof(DamageNames))]
    public void With_no_good_file_the_game_starts_empty_and_keeps_both(string damage)
    {
        SaveCoins(1);
        SaveCoins(2);
        Damages[damage](folder.File(Main));
        // With both spoiled there is nothing to fall back to, and each file gets its own name
        // aside.
        Damages[damage](folder.File(Previous));

        Data.LoadAll();
        Assert.Equal((false, SaveLoss.Everything), (Data.HasKey("coins"), Data.Loss));
        SaveCoins(3);
        Assert.True(File.Exists(folder.File("masterdata_0.damaged-1.json")));
        Assert.True(File.Exists(folder.File("masterdata_0.previous.damaged-1.json")));
    }

    [Fact]
    public void A_backup_that_the_disk_can_not_take_changes_nothing()
    {
        SaveCoins(1);
        var backup = Data.Backup();
        SaveCoins(2);
        FileStream? obstacle = null;
        // Holds the file that a save is first written to open without sharing, so the restore
        // fails with an IOException. The event comes before the writing, which is why the obstacle
        // is in place in time.
        void Obstruct() => obstacle ??= new(folder.File("masterdata_0.next.json"), FileMode.Create, FileAccess.Write, FileShare.None);
        Data.OnRestoreEvent += Obstruct;
        Assert.Throws<IOException>(() => Data.RestoreToDisk(backup));
        obstacle!.Dispose();
        // Checked twice, before and after loading: neither the values in memory nor those on disk
        // may have changed to the backup.
        Assert.Equal(2, Data.Load("coins", 0));
        Data.LoadAll();
        Assert.Equal(2, Data.Load("coins", 0));

        Data.OnRestoreEvent -= Obstruct;
        Data.RestoreToDisk(backup);
        Data.LoadAll();
        Assert.Equal(1, Data.Load("coins", 0));
        // The state that the restore replaced, with 2 coins, stays readable in a file of its own.
        Assert.Equal("{\"coins\":\"2\"}", folder.Text("masterdata_0.before-restore.json"));
    }

    [Fact]
    public void Empty_or_missing_file_falls_back_to_the_save_before_it()
    {
        SaveCoins(1);
        SaveCoins(2);
        foreach (var spoil in (Action<string>[])[File.Delete, path => Resize(path, 0)])
        {
            spoil(folder.File(Main));
            Data.LoadAll();
            Assert.Equal(1, Data.Load("coins", 0));
            // Writes Main again for the next round. Previous must keep its 1 coin and not take
            // over the missing or empty file.
            Data.SaveAll();
            Assert.Equal("{\"coins\":\"1\"}", folder.Text(Previous));
        }
    }

    /// Also in the next run: the first save has taken the place of the damaged text.
    [Fact]
    public void Damaged_value_reads_as_its_default_and_is_kept()
    {
        // Values are stored as text inside the JSON, so "1x" is a sound string in a sound file and
        // fails only when it is read as a number. The name beside it must still load.
        File.WriteAllText(folder.File(Main), "{\"coins\":\"1x\",\"name\":\"\\\"king\\\"\"}");
        Data.LoadAll();
        for (var use = 0; use < 3; use++) Assert.Equal(7, Data.Load("coins", 7));
        Assert.False(Data.TryLoad<int>("coins", out _));
        Assert.Equal("king", Data.Load<string>("name"));
        // Four failed reads of the same key leave just one error.
        Assert.Contains("coins", Assert.Single(folder.Errors));

        SaveCoins(8);
        Data.LoadAll();
        Assert.Equal(8, Data.Load("coins", 7));
        Assert.Contains("\"coins.unreadable\":\"1x\"", folder.Text(Main));
    }

    [Fact]
    public void Damaged_profile_never_mixes_with_the_one_before()
    {
        // A lone brace is no valid JSON, and profile 1 has no earlier save. It must come up empty
        // instead of showing the coin of profile 0.
        File.WriteAllText(folder.File("masterdata_1.json"), "{");
        SaveCoins(1);
        Data.ChangeProfile(1);
        Assert.False(Data.HasKey("coins"));
        Data.ChangeProfile(0);
        Assert.Equal(1, Data.Load("coins", 0));
    }

    [Fact]
    public void Save_that_can_not_be_written_leaves_the_old_one()
    {
        SaveCoins(1);
        var troubles = new List<bool>();
        Data.OnSaveTroubleEvent += () => troubles.Add(Data.IsInTrouble);
        var next = folder.File("masterdata_0.next.json");
        // Writing to /dev/full fails as on a full disk, and the link leads the new text there
        // before it can replace the old save.
        File.CreateSymbolicLink(next, "/dev/full");
        Assert.ThrowsAny<IOException>(() => SaveCoins(2));
        // SaveAll throws to its caller, but losing the focus must not; both together leave one
        // error.
        folder.Game.SetFocus(false);
        Assert.Contains("The game could not be saved", Assert.Single(folder.Errors));
        Data.LoadAll();
        Assert.Equal(1, Data.Load("coins", 0));
        File.Delete(next);
        SaveCoins(3);
        // The event tells changes only: true at the first failure, false once a save succeeds
        // again.
        Assert.Equal([true, false], troubles);
    }

    [Theory, InlineData(Main), InlineData(Previous), InlineData("masterdata_0.next.json")]
    public void Folder_with_the_name_of_a_save_file_makes_room(string name)
    {
        // Does nothing when the file is not there, as in a new folder.
        File.Delete(folder.File(name));
        Directory.CreateDirectory(folder.File(name));
        Data.LoadAll();
        SaveCoins(1);
        SaveCoins(2);
        Data.LoadAll();
        Assert.Equal((2, SaveLoss.None), (Data.Load("coins", 0), Data.Loss));
        Assert.Single(Directory.GetDirectories(folder.Path, "*.damaged-1.json"));
    }

    static void SaveCoins(int coins)
    {
        Data.Save("coins", coins);
        Data.SaveAll();
    }

    /// <summary>
    /// Also grows a file without writing its content: 3L &lt;&lt; 30 is 3,221,225,472 bytes, more
    /// than an int can count.
    /// </summary>
    static void Resize(string path, long length)
    {
        using var stream = File.OpenWrite(path);
        stream.SetLength(length);
    }
}
