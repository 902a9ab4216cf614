/*
 * Shortens a whole number to its first one to three digits, up to two decimals and a suffix for
 * the thousands.
 */
using System.Globalization;

namespace Orvane;

public static partial class C
{
    public static string ToAlphabet(this BigInteger number) =>
        number.ToString(CultureInfo.InvariantCulture).ToAlphabet();

    /// 1234 as "1.23K", for counters with little room. From 16 digits on, two letters count the thousands: AA, AB ...
    public static string ToAlphabet(this string value)
    {
        var whole = value.Split('.')[0];
        var sign = whole.StartsWith('-') ? "-" : "";
        var digits = whole[sign.Length..];
        if (digits.Length < 4) return whole;

        var leading = (digits.Length - 1) % 3 + 1;
        // Cuts off, does not round: 999999 takes 99999 and gives "999.99K", not "1000K".
        var shown = int.Parse(digits.AsSpan(0, leading + 2), CultureInfo.InvariantCulture) / 100.0;
        return sign + shown.ToString(CultureInfo.InvariantCulture) + Magnitude(digits.Length);
    }

    /// <summary>
    /// 4 to 6 digits give K, 13 to 15 give T; 91 to 93 give AZ and 94 gives BA.
    /// </summary>
    static string Magnitude(int digits) => digits < 16
        ? "KMBT"[(digits - 4) / 3].ToString()
        : $"{(char)('A' + (digits - 16) / 78)}{(char)('A' + (digits - 16) / 3 % 26)}";
}
