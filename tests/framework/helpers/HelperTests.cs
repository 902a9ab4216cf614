/*
 * Checks small helpers that have little in common: number and colour text, enum flags, random
 * picks, callbacks, Optional values and the control of manual garbage collection. Random results
 * are tested by properties that hold for every outcome, or by wide ranges over many draws.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall.Framework.Tests.Helpers;

public class HelperTests
{
    /// <summary>
    /// Middle and Low share the bit 0010, High and Low share none. Top lies beyond 32 bits and
    /// would be lost if only an int were compared.
    /// </summary>
    enum Small : byte { None, Low = 0b0011, Middle = 0b0110, High = 0b0100 }
    enum Big : long { Top = 1L << 40 }

    /// <summary>
    /// Digits are cut, not rounded: 999999 gives 999.99K. Letter pairs start with AA at 10^15 and
    /// advance every three digits, so 10^93 is 26 steps further, BA. Colour parts are limited to 0
    /// to 1 and then rounded: 0.5 gives 80. TextColor adds a hash only where the text has none.
    /// </summary>
    public static TheoryData<string, string> Texts => new()
    {
        { "999".ToAlphabet(), "999" }, { "-999".ToAlphabet(), "-999" }, { "1000".ToAlphabet(), "1K" },
        { "-1234".ToAlphabet(), "-1.23K" }, { "999999".ToAlphabet(), "999.99K" }, { "1000000".ToAlphabet(), "1M" },
        { "98765.4".ToAlphabet(), "98.76K" }, { new BigInteger(12_345_678_901).ToAlphabet(), "12.34B" },
        { BigInteger.Pow(10, 15).ToAlphabet(), "1AA" }, { BigInteger.Pow(10, 18).ToAlphabet(), "1AB" },
        { BigInteger.Pow(10, 93).ToAlphabet(), "1BA" },
        { new Color(1, 0.5f, -0.1f).ToHtmlStringRGB(), "#FF8000" },
        { new Color(0.002f, 1.2f, 0, 0.5f).ToHtmlStringRGBA(), "#01FF0080" },
        { "Hi".TextColor("FF0000"), "<color=#FF0000>Hi</color>" }, { "Hi".TextColor("red#"), "<color=red#>Hi</color>" },
        { "Hi".TextColor(Color.Red), "<color=#FF0000FF>Hi</color>" },
    };

    [Theory, MemberData(nameof(Texts))]
    public void Text_is(string actual, string expected) => Assert.Equal(expected, actual);

    [Fact]
    public void Colour_text_needs_no_hash()
    {
        Assert.True("00FF00".TryParseHtmlString(out var green));
        Assert.Equal(Color.Green, green);
        Assert.False("".TryParseHtmlString(out _));
    }

    [Fact]
    public void Flags_share_any_bit()
    {
        // Enum.HasFlag would say false here, since it asks for all bits of Low.
        Assert.True(Small.Middle.HasFlagUnsafe(Small.Low));
        Assert.False(Small.High.HasFlagUnsafe(Small.Low));
        Assert.True(Big.Top.HasFlagUnsafe(Big.Top));
    }

    [Fact]
    public void Shuffle_moves_every_element_and_loses_none()
    {
        // Repeated because an ordinary shuffle could also move all five by chance.
        for (var run = 0; run < 100; run++)
        {
            int[] cards = [0, 1, 2, 3, 4];
            cards.Shuffle();
            for (var i = 0; i < cards.Length; i++) Assert.NotEqual(i, cards[i]);
            Array.Sort(cards);
            Assert.Equal([0, 1, 2, 3, 4], cards);
        }
        var shuffled = new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 }.Shuffle();
        // With two entries, moving each one leaves a single possible order.
        Assert.Equal([new("b", 2), new("a", 1)], shuffled);
    }

    [Fact]
    public void Pop_random_empties_the_list()
    {
        var cards = new List<int> { 1, 2, 3 };
        Assert.Equal(6, cards.PopRandom() + cards.PopRandom() + cards.PopRandom());
        // On an empty list both return the default value, but popping gives index 0 and picking
        // gives -1.
        Assert.Equal((0, 0), cards.PopRandomWithIndex());
        Assert.Equal((0, -1), cards.PickRandomWithIndex());
        Assert.Equal(0, cards.PickRandom());
        Assert.Equal("collection", Assert.Throws<ArgumentNullException>(() => ((int[])null!).PickRandom()).ParamName);
    }

    [Fact]
    public void Swap_ignores_indices_outside()
    {
        int[] cards = [1, 2, 3];
        // Index 3 is just past the end, so nothing may move.
        cards.Swap(0, 3);
        cards.Swap(-1, 1);
        cards.Swap(0, 2);
        Assert.Equal([3, 2, 1], cards);
    }

    [Fact]
    public void One_use_callback_is_forgotten_after_its_call()
    {
        var calls = 0;
        Action? action = null;
        // Sets a new callback during its own call. The variable is cleared after the call, so this
        // one is dropped too; otherwise calls would reach 11.
        action = () => { calls++; action = () => calls += 10; };
        C.CallActionClean(ref action);
        C.CallActionClean(ref action);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void Bag_draws_by_weight()
    {
        var bag = new Bag<float>([1, 3, 0, 1], weight => weight);
        var drawn = new int[4];
        for (var i = 0; i < 10_000; i++) drawn[bag.Take()]++;
        // The weights add up to 5, so 10,000 draws give about 2,000 for weight 1 and 6,000 for
        // weight 3.
        Assert.InRange(drawn[0], 1800, 2200);
        Assert.InRange(drawn[1], 5800, 6200);
        Assert.Equal(0, drawn[2]);
        Assert.Equal(-1, new Bag([]).Take());
    }

    [Fact]
    public void Optional_compares_its_value_only()
    {
        // Both hold 5, and off differs only in its flag, which the comparison ignores.
        Optional<int> on = 5, off = new(false, 5);
        Assert.True(on);
        Assert.False(off);
        Assert.Equal(5, (int)off);
        Assert.True(on == off);
        Assert.True(new Optional<string?>(null) != new Optional<string?>("a"));
    }

    [Fact]
    public void Memory_is_looked_at_again_only_after_it_has_grown()
    {
        var control = new GCManualControl();
        // The answers depend on the calls before: 25 is only 5 above the 20 of the last step, 28
        // is 8 above it and asks for another. After the full collection at 130, one more mebibyte
        // asks for nothing.
        Assert.Equal("Step None Step None Full None",
            string.Join(" ", Array.ConvertAll([20, 25, 28, 21, 130, 131], mib => control.Next(mib * 1048576L))));
    }
}
