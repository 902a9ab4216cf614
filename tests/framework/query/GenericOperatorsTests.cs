/*
 * Checks arithmetic and comparison on type parameters, where the operation must be done in the
 * actual number type. Types outside the supported numbers are refused with NotSupportedException,
 * and the last test holds samples of them.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class GenericOperatorsTests
{
    [Fact]
    public void Sums_wrap_around()
    {
        // 300 does not fit a byte and wraps to 300 - 256 = 44.
        Assert.Equal((byte)44, GenericOperators.Add((byte)200, (byte)100));
        Assert.Equal(int.MinValue, GenericOperators.Add(int.MaxValue, 1));
        Assert.Equal(0.75, GenericOperators.Add(0.5, 0.25));
    }

    [Fact]
    public void Compares_in_the_own_type()
    {
        // Compared as int, uint.MaxValue would be -1 and lose.
        Assert.True(GenericOperators.GreaterThan(uint.MaxValue, 1u));
        Assert.True(GenericOperators.LessThan((sbyte)-1, (sbyte)1));
        Assert.True(GenericOperators.Equals(7L, 7L));
        Assert.False(GenericOperators.Equals(float.NaN, float.NaN));
        Assert.False(GenericOperators.LessThan(double.NaN, 1) || GenericOperators.GreaterThan(double.NaN, 1));
    }

    [Fact]
    public void Divides()
    {
        Assert.Equal(3.5, GenericOperators.Divide(7, 2));
        Assert.Equal(double.PositiveInfinity, GenericOperators.Divide(1, 0));
        // ulong.MaxValue becomes 2^64 as a double, and half of that is 2^63.
        Assert.Equal(9.223372036854775808e18, GenericOperators.Divide(ulong.MaxValue, 2));
        Assert.Equal(3.5f, GenericOperators.DivideFloat((short)7, 2));
        // The division runs in double and is rounded to float once, at the end.
        Assert.Equal((float)(0.1 / 3), GenericOperators.DivideFloat(0.1, 3));
    }

    [Fact]
    public void Refuses_other_types()
    {
        Assert.Equal("NotSupportedException: Nope", Outcome.Of(() => GenericOperators.Add(1m, 1m)));
        Assert.Equal("NotSupportedException: Nope", Outcome.Of(() => GenericOperators.Divide('a', 1)));
        Assert.Equal("NotSupportedException: Nope", Outcome.Of(() => GenericOperators.DivideFloat("a", 1)));
        Assert.Equal("NotSupportedException: Nope",
            Outcome.Of(() => GenericOperators.Equals(DayOfWeek.Monday, DayOfWeek.Monday)));
    }
}
