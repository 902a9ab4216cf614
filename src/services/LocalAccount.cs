namespace Orvane.Services;

/// The account of whoever sits at this computer.
sealed class LocalAccount : IPlayerAccount
{
    public Task Start(string environment)
    {
        LocalServices.RequireWorking("The player's account");
        return Task.CompletedTask;
    }
}
