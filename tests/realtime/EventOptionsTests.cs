/*
 * Checks which settings EventOptions.Snapshot accepts. Each case changes options that are
 * otherwise good and hands them to Check, which expects Snapshot either to succeed or to name the
 * argument at fault. The setters take any value, so settings that depend on each other can be
 * changed in any order before Snapshot judges them.
 */
namespace Quenbys.Analytics.Tests;

public class EventOptionsTests
{
    const string Good = "https://events.example/push";

    /// <summary>
    /// A query may follow, but the path must be exactly /push: a slash behind it, a folder before
    /// it, a fragment or a user name is refused.
    /// </summary>
    [Theory]
    [InlineData(Good, true)]
    [InlineData(Good + "?a=b", true)]
    [InlineData(null, false)]
    [InlineData("/push", false)]
    [InlineData("http://events.example/push", false)]
    [InlineData(Good + "/", false)]
    [InlineData("https://events.example/a/push", false)]
    [InlineData(Good + "#x", false)]
    [InlineData("https://me@events.example/push", false)]
    public void Address_must_be_a_secure_push_address(string? endpoint, bool accepted) =>
        Check(accepted, options => options.Endpoint = endpoint, "Endpoint");

    /// <summary>
    /// No key at all is fine, but an empty or blank one isn't. Spaces between other characters are
    /// allowed, and ~ is the last printable ASCII character.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("a key ~", true)]
    [InlineData("", false)]
    [InlineData("   ", false)]
    [InlineData("a\tkey", false)]
    [InlineData("käy", false)]
    public void Key_must_be_printable_ascii(string? key, bool accepted) =>
        Check(accepted, options => options.ApiKey = key, "ApiKey");

    /// <summary>
    /// Most cases come in pairs on both sides of a limit. Where MaxBatchBytes is 1048577,
    /// MaxPendingBytes rises with it, so that the refusal isn't due to a batch larger than what may
    /// be pending. NaN needs a case of its own, as every comparison of order with it is false.
    /// </summary>
    public static TheoryData<Action<EventOptions>, bool> Limits => new()
    {
        { options => options.MaxBatchBytes = 3, true },
        { options => options.MaxBatchBytes = 2, false },
        { options => options.MaxBatchBytes = options.MaxPendingBytes = 1048577, false },
        { options => options.MaxBatchEvents = 0, false },
        { options => options.MaxDiskFiles = 65536, true },
        { options => options.MaxDiskFiles = 65537, false },
        { options => options.MaxUserPropertiesBytes = 1, false },
        { options => options.MaxPendingBytes = options.MaxBatchBytes, true },
        { options => options.MaxPendingBytes = options.MaxBatchBytes - 1, false },
        { options => options.MaxDiskBytes = options.MaxBatchBytes - 1, false },
        { options => options.MaxRetrySeconds = options.InitialRetrySeconds, true },
        { options => options.MaxRetrySeconds = 1, false },
        { options => options.FlushIntervalSeconds = double.NaN, false },
        { options => options.MaxRetrySeconds = double.PositiveInfinity, false },
    };

    [Theory, MemberData(nameof(Limits))]
    public void Limits_must_be_consistent(Action<EventOptions> change, bool accepted) =>
        Check(accepted, change, "EventOptions");

    static void Check(bool accepted, Action<EventOptions> change, string argument)
    {
        var options = new EventOptions { Endpoint = Good };
        change(options);
        if (accepted) options.Snapshot();
        else Assert.Equal(argument, Assert.ThrowsAny<ArgumentException>(options.Snapshot).ParamName);
    }
}
