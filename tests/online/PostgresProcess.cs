using System.Diagnostics;
using System.Linq;
using System.Net;
using System.Net.Sockets;

namespace Lavafall.Online.Tests;

/// A PostgreSQL of our own, in a temporary folder and on a free port of this computer. It refuses to run as root, so root
/// starts it as the user "postgres", whom Debian's package brings.
sealed class PostgresProcess : IDisposable
{
    /// Empty when it isn't installed.
    static readonly string programs = FindPrograms();

    readonly string folder;

    internal static bool IsInstalled => programs != "";

    internal string Address { get; }

    /// Without safety, what is written needn't reach the disk: enough for tests, not for measurements.
    internal PostgresProcess(bool isSafe)
    {
        folder = Run("mktemp", "-d", "/tmp/lavafall-postgres-XXXXXX").Trim();
        var port = FreePort();
        Run($"{programs}/initdb", "--pgdata", folder, "--username", "postgres", "--auth", "trust", "--encoding", "UTF8",
            "--locale", "C", "--no-sync");
        Run($"{programs}/pg_ctl", "start", "--wait", "--pgdata", folder, "--log", $"{folder}/log", "--options",
            $"-c listen_addresses=127.0.0.1 -c port={port} -c unix_socket_directories='' -c fsync={(isSafe ? "on" : "off")}");
        Address = $"Host=127.0.0.1;Port={port};Username=postgres;Database=postgres";
    }

    public void Dispose()
    {
        Run($"{programs}/pg_ctl", "stop", "--pgdata", folder, "--mode", "immediate");
        Run("rm", "-r", folder);
    }

    static string Run(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, WorkingDirectory = "/tmp" };
        if (Environment.UserName == "root")
        {
            start.FileName = "runuser";
            foreach (var (i, word) in new[] { "-u", "postgres", "--", program }.Index()) start.ArgumentList.Insert(i, word);
        }
        using var process = Process.Start(start)!;
        // The database keeps the output open, so only what a command says before it ends is read.
        var said = program.EndsWith("pg_ctl", StringComparison.Ordinal) ? "" : process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? said : throw new IOException($"{program} ended with {process.ExitCode}. {said}");
    }

    static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    /// Debian keeps each version in a folder of its own, outside the path.
    static string FindPrograms()
    {
        var folders = (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':').ToList();
        if (Directory.Exists("/usr/lib/postgresql"))
            folders.AddRange(Directory.GetDirectories("/usr/lib/postgresql").Select(version => $"{version}/bin"));
        return folders.Find(folder => File.Exists($"{folder}/initdb") && File.Exists($"{folder}/pg_ctl")) ?? "";
    }
}
