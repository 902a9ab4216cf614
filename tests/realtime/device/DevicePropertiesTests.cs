/*
 * Checks the device properties read from an Android phone, a desktop and iOS. TestPhone plays the
 * phone, and the iOS reader gets its text and the function that frees it as delegates, so the
 * tests need no device.
 */
using System.Runtime.InteropServices;

namespace Quenbys.Analytics.Tests;

public class DevicePropertiesTests
{
    /// <summary>
    /// The tests compare the order too, and Android and desktop must give the same keys.
    /// </summary>
    static readonly string[] Keys = ["app_id", "app_version", "device.category", "device.user_default_language",
        "device.mobile_brand_name", "device.mobile_marketing_name", "device.mobile_model_name",
        "device.mobile_os_hardware_model", "device.operating_system", "device.operating_system_version",
        "device.time_zone_offset_seconds"];

    [Fact]
    public void Phone_tells_what_it_knows()
    {
        // The empty model falls back to DeviceModel, so M1 fills three properties. The brand gets
        // a capital, vi_VN becomes vi-vn, and the offset of -12,600,500 ms is cut to -12600 s.
        var phone = new TestPhone { Fields = { ["android.os.Build.BRAND"] = "acme", ["android.os.Build.MODEL"] = "" } };
        var read = DeviceProperties.CreateReader(new("game", "1.2", "") { Phone = phone, DeviceModel = "M1" });
        var device = read();
        Assert.Equal(Keys, device.Keys);
        Assert.Equal(["game", "1.2", "tablet", "vi-vn", "Acme", "M1", "M1", "M1", "Android", null, -12600],
            device.Values);
        // The reader must detach the thread it attached, and fail when it can't attach, instead of
        // giving properties without the phone's values.
        Assert.True(phone.IsDetached);
        phone.Attaches = false;
        Assert.Throws<InvalidOperationException>(() => read());
    }

    /// <summary>
    /// 600 is the first width of a tablet, and 0 means unknown, not a small phone.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(599, "mobile")]
    [InlineData(600, "tablet")]
    public void Width_tells_a_phone_from_a_tablet(int width, string? category) =>
        Assert.Equal(category,
            DeviceProperties.Read(new TestPhone { SmallestScreenWidth = width }, "", "", null)["device.category"]);

    [Fact]
    public void Desktop_tells_its_system_and_time()
    {
        var device = DeviceProperties.CreateReader(new("game", "1.2", ""))();
        Assert.Equal(Keys, device.Keys);
        Assert.Matches(@"^\w+ \d+\.\d+", (string?)device["device.operating_system_version"]);
        Assert.Equal((int)TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow).TotalSeconds,
            device["device.time_zone_offset_seconds"]);
    }

    [Fact]
    public void Native_text_is_always_freed()
    {
        var freed = new List<nint>();
        var properties = new Dictionary<string, object?>();
        DeviceProperties.ReadIos(properties, () =>
            Marshal.StringToCoTaskMemUTF8("{\"device.category\":\"mobile\",\"n\":5}"), Free);
        // Numbers keep their type: n is 5, not "5".
        Assert.Equal("{\"device.category\":\"mobile\",\"n\":5}", JsonFields.Capture(properties, 100).Json);
        // The cut-off JSON throws after the text was handed over.
        Assert.ThrowsAny<Exception>(() =>
            DeviceProperties.ReadIos(properties, () => Marshal.StringToCoTaskMemUTF8("{"), Free));
        // One for each call, so the failed one has freed its text too.
        Assert.Equal(2, freed.Count);

        void Free(nint text)
        {
            freed.Add(text);
            Marshal.FreeCoTaskMem(text);
        }
    }
}
