namespace Orvane.Services;

/// Settings of the game that can be changed for all players without a new release.
public interface IRemoteValues
{
    /// Asks the server, however short ago it was asked before.
    Task<FetchStatus> Fetch();

    /// Makes the fetched values those that `Text` answers.
    Task Activate();

    /// Empty when the server has no value of this name.
    string Text(string key);
}

public enum FetchStatus { Success, Failure }
