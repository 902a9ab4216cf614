/*
 * Sets the culture of the running thread, as the system would for a player, and checks the region
 * code and the English language name derived from it.
 */
using System.Globalization;

namespace Lavafall.Engine.Tests.Devices;

public class DeviceTests
{
    [Theory]
    [InlineData("vi-VN", "VN", "Vietnamese")]
    [InlineData("zh-Hant-TW", "TW", "Chinese")]
    [InlineData("es-419", "", "Spanish")]           // Latin America
    [InlineData("", "", "English")]                 // LANG=C
    public void Region_and_language_of_the_player(string culture, string region, string language)
    {
        // Kept and put back at the end, because a later test on this thread would otherwise format
        // numbers and texts by the foreign culture.
        var before = (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture);
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = new(culture);
        Assert.Equal((region, language), (Engine.Device.RegionCode, Engine.Device.LanguageName));
        (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture) = before;
    }
}
