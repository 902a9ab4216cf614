/*
 * Checks variables and constants that live in content files, and how they work with the save data.
 * The tests change a variable through its asset and look at `Data`, or change `Data` and look at
 * the asset. `game.Restart()` stands for the next run: it ends the runtime and starts another on
 * the same folders, so assets are fetched anew after it.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests;

public sealed class VariableTests : IDisposable
{
    readonly TestGame game = new(("assets", """
        { "level": { "IntVariable": { "value": 3, "saved": true }, "oldName": "stage" },
          "ready": { "BoolVariable": {} }, "place": { "Vector3Variable": { "value": [1, 2], "saved": true } },
          "kind": { "StringConstant": { "value": "A" } } }
        """));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_saved_variable_tells_first_then_saves_and_is_there_in_the_next_run()
    {
        var level = Content.Asset<IntVariable>("level");
        var told = new List<(int Value, bool Saved)>();
        // `HasKey` is asked inside the event, which shows the order: listeners hear of 4 while
        // nothing is saved yet. Setting 3 again is no change and tells nobody.
        level.OnValueChanged += value => told.Add((value, Data.HasKey("level")));
        level.Value = 3;
        level.Value = 4;
        Assert.Equal([(4, false)], told);
        Assert.Equal((3, 3), (level.PreviousValue, level.DefaultValue));
        Content.Asset<Vector3Variable>("place").Value = new(5, 6, 7);
        Content.Asset<BoolVariable>("ready").Value = true;

        game.Restart();
        Assert.Equal(4, Content.Asset<IntVariable>("level").Value);
        Assert.Equal(new Vector3(5, 6, 7), Content.Asset<Vector3Variable>("place").Value);
        // `ready` isn't marked as saved, so it starts from its default again.
        Assert.False(Content.Asset<BoolVariable>("ready").Value);
        Content.Asset<IntVariable>("level").ResetToInitialValue();
        // The reset is written to the save data too, not just to the variable.
        Assert.Equal(3, Data.Load<int>("level"));
    }

    [Fact]
    public void Everybody_ends_with_the_newest_value()
    {
        var level = Content.Asset<IntVariable>("level");
        var shown = 0;
        // This listener sets the value while 12 is still being told. The inner change tells 10 to
        // both; if the outer round then went on with 12, `shown` would end with a value that no
        // longer holds.
        level.OnValueChanged += value => level.Value = int.Min(value, 10);
        level.OnValueChanged += value => shown = value;
        level.Value = 12;
        Assert.Equal((10, 10), (level.Value, shown));
    }

    [Fact]
    public void A_restored_backup_reaches_saved_variables()
    {
        var level = Content.Asset<IntVariable>("level");
        level.Value = 10;
        var backup = Data.Backup();
        level.Value = 11;
        Data.Restore(backup);
        Assert.Equal(10, level.Value);
    }

    [Fact]
    public void A_value_that_cant_be_read_spoils_no_other()
    {
        var (level, place) = (Content.Asset<IntVariable>("level"), Content.Asset<Vector3Variable>("place"));
        Data.Save("place", new Vector3(7, 8, 9));
        Data.Save("level", "not a number");
        var backup = Data.Backup();
        Data.Restore(backup);
        // The unreadable entry leaves `level` at its default 3 and logs a single error that names
        // it, while `place` still gets its vector.
        Assert.Equal((3, new Vector3(7, 8, 9)), (level.Value, place.Value));
        Assert.Contains("level", Assert.Single(game.Errors));

        game.Restart();
        level = Content.Asset<IntVariable>("level");
        Data.Save("level", 12);
        Data.Restore(Data.Backup());
        Assert.Equal(12, level.Value);
    }

    [Fact]
    public void A_renamed_variable_finds_its_old_state()
    {
        // This must come before the asset is fetched: on loading, the state under `oldName` is
        // taken over and stored under the new name.
        Data.Save("stage", 8);
        Assert.Equal(8, Content.Asset<IntVariable>("level").Value);
        Assert.Equal(8, Data.Load<int>("level"));
    }

    [Fact]
    public void A_constant_reads_as_its_name_and_value() =>
        Assert.Equal("kind : A", Content.Asset<StringConstant>("kind").ToString());
}
