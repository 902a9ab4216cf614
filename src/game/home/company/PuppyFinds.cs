namespace Orvane.SceneFlow;

/// What the puppy digs up for the player: something on each day. It also waits for whoever stays away for a while.
public class PuppyFinds : ScriptableVariableCustom, ICallsPlayer
{
    /// More of them nobody would dig up with pleasure.
    const int MostWaiting = 3;

    /// One of them is drawn.
    [Designer] readonly ItemReward[] finds;

    /// One find of so many is a chest of cards instead.
    [Designer] int findsForCards;
    [Designer] LuckyWheelContainer suitcases;

    /// He begins with one.
    int Waiting { get => Load("waiting", 1); set => Save("waiting", value); }

    int Taken { get => Load<int>("taken"); set => Save("taken", value); }

    /// The player can dig.
    public bool IsWaiting
    {
        get
        {
            Follow();
            return Waiting > 0;
        }
    }

    bool ICallsPlayer.CallsPlayer => IsWaiting;

    /// What days have passed since he last looked. A clock that was set back brings nothing.
    void Follow()
    {
        var (today, seen) = (Calendar.Now.Date, LoadTime("day", "").Date);
        if (seen == today) return;
        if (seen > DateTime.MinValue && seen < today) Waiting = Math.Min(Waiting + (today - seen).Days, MostWaiting);
        Save("day", today);
    }

    /// It is the player's at once, but for a chest of cards, which waits until home opens it. The key that a suitcase lacks, or the suitcase for a
    /// key, comes first.
    public PuppyFind Dig(bool hasCards)
    {
        var half = suitcases.GiveOtherHalf();
        if (half == null && hasCards && (Taken + 1) % findsForCards == 0) return new(FindKind.Cards, 1);
        Take();
        if (half is { } isKey) return new(isKey ? FindKind.Key : FindKind.Suitcase, 1);
        var find = finds.PickRandom()!;
        find.Type.Give(find.Count, "reward", "puppy");
        return new(find.Type == ETypeResource.Star ? FindKind.Stars : FindKind.Coins, find.Count);
    }

    /// Of cards, right before it opens.
    public void TakeChest()
    {
        Take();
        UserData.NumChest1Open++;
    }

    void Take() => (Waiting, Taken) = (Waiting - 1, Taken + 1);
}

public enum FindKind { Coins, Stars, Cards, Key, Suitcase }

public record PuppyFind(FindKind Kind, int Count);
