/*
 * Checks the save data: the text each kind of value is kept as, when the file is written, and how
 * profiles, backups and preferences behave. `Data` is static and works on the game that
 * `SaveFolder` runs, so the tests steer it through that game: losing focus or ending the game
 * writes, `LoadAll` reads the file again. The expected texts are exact because existing saves must
 * stay readable.
 */
using System.Text;
using System.Text.Json;
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Core;

public class DataTests : IDisposable
{
    readonly SaveFolder folder = new();

    public void Dispose() => folder.Dispose();

    enum Mission { Third = 3 }

    record struct Card(int Id, string Name) { public float scale; }

    /// <summary>
    /// Pairs of a value and its saved text. Enums are kept as numbers, whole floats keep a decimal
    /// (2f becomes 2.0), and NaN and the infinities stand in quotes because JSON has no numbers for
    /// them. A date ends in Z only when it is UTC.
    /// </summary>
    public static TheoryData<object, string> Texts => new()
    {
        { true, "true" }, { -12, "-12" }, { Mission.Third, "3" }, { "a\"é", "\"a\\\"é\"" }, { "", "\"\"" },
        { 2f, "2.0" }, { 1.5f, "1.5" }, { 0.1, "0.1" }, { 1e20, "1E+20" },
        { float.NaN, "\"NaN\"" }, { double.NegativeInfinity, "\"-Infinity\"" },
        { new DateTime(2024, 2, 29, 8, 5, 0, 500, DateTimeKind.Utc), "\"2024-02-29T08:05:00.5Z\"" },
        { new DateTime(2024, 2, 29), "\"2024-02-29T00:00:00\"" },
        { new List<int> { 1, 2 }, "[1,2]" },
        { new Card(7, "king") { scale = 2 }, "{\"Id\":7,\"Name\":\"king\",\"scale\":2.0}" },
        { new Vector2(1, 0.5f), "{\"X\":1.0,\"Y\":0.5}" },
        { new Lavafall.Engine.Color(1, 0, 0.25f), "{\"R\":1.0,\"G\":0.0,\"B\":0.25,\"A\":1.0}" },
    };

    [Theory, MemberData(nameof(Texts))]
    public void Value_keeps_its_text_and_comes_back_after_a_restart(object value, string text)
    {
        var check = GetType().GetMethod(nameof(Check), System.Reflection.BindingFlags.NonPublic
            | System.Reflection.BindingFlags.Instance)!;
        // The values arrive as `object`, so `Check` is closed over the real type; otherwise `Save`
        // and `Load` would work with `object`.
        check.MakeGenericMethod(value.GetType()).Invoke(this, [value, text]);
    }

    void Check<T>(T value, string text)
    {
        Data.Save("key", value);
        // The file is a flat map from key to string, and each string is itself the JSON of one
        // value.
        Assert.Equal(text, JsonSerializer.Deserialize<Dictionary<string, string>>(Data.GetJson())!["key"]);
        folder.Game.SetFocus(false);
        Data.LoadAll();
        Assert.Equal(value, Data.Load<T>("key"));
    }

    [Fact]
    public void Local_time_comes_back_as_local_time()
    {
        var time = new DateTime(2024, 7, 1, 12, 0, 0, DateTimeKind.Local);
        Data.Save("time", time);
        // The kind is compared separately because two `DateTime` values are equal whenever their
        // ticks are.
        Assert.Equal((time, DateTimeKind.Local), (Data.Load<DateTime>("time"), Data.Load<DateTime>("time").Kind));
    }

    [Fact]
    public void Default_stands_only_for_what_is_missing()
    {
        File.WriteAllText(folder.File("masterdata_0.json"), "{\n \"empty\": \"\", \"text\": \"\\\"abc\\\"\"\n}\n");
        Data.LoadAll();

        Assert.Equal(7, Data.Load("absent", 7));
        Assert.Equal(7, Data.Load("empty", 7));
        // The entry is there, so `TryLoad` says yes and gives 0, while `Load` above falls back to
        // 7.
        Assert.True(Data.TryLoad<int>("empty", out var empty));
        Assert.Equal(0, empty);
        Assert.False(Data.TryLoad<int>("absent", out _));
        Data.Save<string?>("none", null);
        // A saved null counts as a value and isn't replaced by the default.
        Assert.Null(Data.Load<string?>("none", "default"));
    }

    [Fact]
    public void Only_lost_focus_writes_the_file()
    {
        Data.Save("coins", 150);
        folder.Game.SetFocus(true);
        Assert.Equal("", folder.Text("masterdata_0.json"));

        folder.Game.SetFocus(false);
        Assert.Equal("{\"coins\":\"150\"}", folder.Text("masterdata_0.json"));
    }

    [Fact]
    public void Changes_get_to_the_disk_while_the_game_goes_on()
    {
        Data.Save("coins", 150);
        SaveChanges();
        Assert.Equal("{\"coins\":\"150\"}", folder.Text("masterdata_0.json"));

        // With the file gone, a write would show. The same 150 is saved again, so `SaveChanges`
        // finds nothing new and no file appears.
        File.Delete(folder.File("masterdata_0.json"));
        Data.Save("coins", 150);
        SaveChanges();
        Assert.False(File.Exists(folder.File("masterdata_0.json")));             // nothing has changed

        void SaveChanges()
        {
            folder.Game.AsGame(Data.SaveChanges);
            // The write may still be under way when `SaveChanges` returns, so the file is looked
            // at only after this.
            Data.WaitForDisk();
        }
    }

    [Fact]
    public void Closing_the_window_saves_also_when_it_is_in_the_background()
    {
        // The focus is lost before the change, so that write can't contain it; ending the game has
        // to save by itself.
        folder.Game.SetFocus(false);
        Data.Save("coins", 150);
        folder.Game.Dispose();
        Assert.Equal("{\"coins\":\"150\"}", folder.Text("masterdata_0.json"));
    }

    [Fact]
    public void Each_profile_has_its_own_file()
    {
        Data.Save("coins", 1);
        Data.ChangeProfile(1);
        Assert.False(Data.HasKey("coins"));
        Data.Save("coins", 2);
        // Changing to the profile that is already in use must not lose its unsaved entries.
        Data.ChangeProfile(1);
        Assert.Equal(2, Data.Load("coins", 0));
        Data.ChangeProfile(0);
        Assert.Equal(1, Data.Load("coins", 0));
        Assert.Equal("{\"coins\":\"2\"}", folder.Text("masterdata_1.json"));
    }

    [Fact]
    public void Listener_that_fails_does_not_cost_the_save()
    {
        Data.OnSaveEvent += () => throw new InvalidOperationException("no room");
        // This listener comes after the failing one and saves during the event. Its entry must
        // still get into the file being written.
        Data.OnSaveEvent += () => Data.Save("late", 1);
        Data.SaveAll();
        Assert.Equal("{\"late\":\"1\"}", folder.Text("masterdata_0.json"));
        Assert.Contains("no room", Assert.Single(folder.Errors));
    }

    [Fact]
    public void Backup_restores_all_entries()
    {
        var restored = 0;
        Data.OnRestoreEvent += () => restored++;
        Data.Save("name", "Đức 👑");
        var backup = Data.Backup();
        // A backup is UTF-16 text, low byte first and without a byte order mark, hence a brace
        // followed by 0.
        Assert.Equal((byte)'{', backup[0]);
        Assert.Equal(0, backup[1]);

        Data.Save("name", "other");
        Data.Save("more", 1);
        Data.Restore(backup);
        Assert.Equal("Đức 👑", Data.Load<string>("name"));
        // Restoring replaces everything, so a key added after the backup is gone.
        Assert.False(Data.HasKey("more"));
        Assert.Equal(1, restored);
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"coins\":\"1")]
    [InlineData("{\"coins\":1}")]
    public void Useless_backup_changes_nothing(string text)
    {
        Data.OnRestoreEvent += () => Assert.Fail("Nothing was restored.");
        Data.Save("coins", 150);
        // Among the cases are JSON cut off in the middle and a number where a string belongs. The
        // text must be read completely before the present entries are touched: coins stay 150 and
        // no restore event comes.
        Assert.ThrowsAny<Exception>(() => Data.Restore(Encoding.Unicode.GetBytes(text)));
        Assert.Equal(150, Data.Load("coins", 0));
    }

    [Fact]
    public void Preferences_stay_apart_from_progress()
    {
        Preferences.Save("a", 3);
        // `b` has no entry yet and counts as 0, so the swap leaves a = 0 and b = 3.
        C.SwapPrefs<int>("a", "b");
        Data.DeleteAll();
        folder.Game.Dispose();
        Assert.Equal("{\"a\":\"0\",\"b\":\"3\"}", folder.Text("preferences.json"));

        using var next = SaveFolder.NewGame(folder.Path);
        // The stored 0 is returned instead of the fallback 7.
        Assert.Equal((0, 3), (Preferences.Load("a", 7), Preferences.Load("b", 7)));
    }
}
