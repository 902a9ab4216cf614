namespace Orvane.SceneFlow;

/// All avatars. The first one stands for a player who has not chosen.
public class AvatarContainer : DataAsset
{
    const string SeenKey = "key_avatar_levels_seen";

    [Designer] public readonly AvatarUnit[] ListAvatar;
    [Designer] IntVariable levelCurrentIndex;

    /// Of the player's choice; empty until he has seen the portraits.
    public static string ChosenId => Data.Load("key_avatar_id", "");

    public AvatarUnit AvatarCurrentUnit
    {
        get
        {
            var chosen = ChosenId;
            return Array.Find(ListAvatar, avatar => avatar.Guid == chosen) ?? ListAvatar[0];
        }
    }

    /// Keeps the player's choice and shows it everywhere.
    public static void Choose(AvatarUnit avatar)
    {
        Data.Save("key_avatar_id", avatar.Guid);
        EventDispatcher.Dispatch(EventDispatcherName.OnChangeAtatarUser);
    }

    public Sprite AvatarCurrentIcon => AvatarCurrentUnit.icon;

    int LevelsPassed => CommonUtil.LevelNumber(levelCurrentIndex) - 1;

    /// The player can choose it.
    public bool IsOpen(AvatarUnit avatar) => avatar.IsUnlock && LevelsPassed >= avatar.levelUnlock;

    /// A level has opened it since the player last looked at the portraits.
    public bool IsNew(AvatarUnit avatar) => avatar.levelUnlock > Data.Load(SeenKey, 0) && IsOpen(avatar);

    public bool HasNew => Array.Exists(ListAvatar, IsNew);

    /// He looks at them.
    public void MarkSeen() => Data.Save(SeenKey, LevelsPassed);

    /// For somebody who has passed so many levels.
    public Sprite AvatarRandomIconWithLevel(int maxLevel) =>
        Array.FindAll(ListAvatar, avatar => avatar.levelUnlock <= maxLevel).PickRandom().icon;

    public AvatarUnit AvatarRandomUnit() => ListAvatar.PickRandom();

    /// By index, for other players: not the player's own, and not the last two, which only cards bring.
    public List<int> Others
    {
        get
        {
            var others = new List<int>();
            for (var i = 0; i < ListAvatar.Length - 2; i++)
                if (ListAvatar[i] != AvatarCurrentUnit) others.Add(i);
            return others;
        }
    }

    /// Of a number that was saved once; there may be fewer by now.
    public AvatarUnit At(int index) => ListAvatar[index % ListAvatar.Length];

    public int AvatarUnitIndex(AvatarUnit avatar) => Math.Max(Array.IndexOf(ListAvatar, avatar), 0);
}
