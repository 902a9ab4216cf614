using System.Security.Cryptography;

namespace Orvane.Notifications;

public static class NotificationUtility
{
    /// One entry by chance; the default of an empty array. The dice of the boards are left alone: they fall the same
    /// for a seed, whoever is reminded meanwhile.
    public static T? PickRandom<T>(T[] collection)
    {
        ArgumentNullException.ThrowIfNull(collection);
        return collection.Length == 0 ? default : collection[RandomNumberGenerator.GetInt32(collection.Length)];
    }
}
