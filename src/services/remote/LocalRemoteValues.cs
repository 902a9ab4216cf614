/*
 * Answers with the values of a JSON file in two steps: `Fetch` reads the file into `fetched`, and
 * `Activate` makes that table the one `Text` looks in. Until `Activate` is called, a new fetch
 * changes nothing that callers see.
 */
using System.Text.Json;

namespace Orvane.Services;

/// Remote values from remote-values.json in the data folder. Without that file, the server has none.
sealed class LocalRemoteValues : IRemoteValues
{
    Dictionary<string, string> fetched = [];
    Dictionary<string, string> active = [];

    public Task<FetchStatus> Fetch()
    {
        if (LocalServices.Health == ServiceHealth.Offline) return Task.FromResult(FetchStatus.Failure);
        LocalServices.RequireWorking("Remote configuration");
        var file = Path.Combine(Runtime.Current.Options.DataFolder, "remote-values.json");
        // When reading throws, the assignment doesn't happen, so `fetched` keeps the table of the
        // last good fetch.
        try { fetched = TextTable.Read(file); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"The remote values in {file} can't be read: {failure.Message}");
            return Task.FromResult(FetchStatus.Failure);
        }
        return Task.FromResult(FetchStatus.Success);
    }

    public Task Activate()
    {
        active = fetched;
        return Task.CompletedTask;
    }

    public string Text(string key) => active.GetValueOrDefault(key, "");
}
