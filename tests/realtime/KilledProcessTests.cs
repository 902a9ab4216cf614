/*
 * Lets KilledProcess.Kill start this very assembly twenty times as the process to be killed, with
 * Main as its entry point.
 */
using System.Diagnostics;

namespace Quenbys.Analytics.Tests;

public class KilledProcessTests
{
    /// The process that the test kills.
    static void Main(string[] args) => KilledProcess.Report(args[0], args[1], int.Parse(args[2]));

    [Fact]
    public void Killed_at_any_moment_the_client_loses_only_the_batch_on_its_way()
    {
        var (fault, arrived) = KilledProcess.Kill(20, (folder, address, life) => new(Environment.ProcessPath!)
        {
            ArgumentList = { "exec", typeof(KilledProcessTests).Assembly.Location, folder, address, $"{life}" },
        });
        Assert.Null(fault);
        // Without this, a run in which hardly anything was sent would pass too.
        Assert.True(arrived > 100);
    }
}
