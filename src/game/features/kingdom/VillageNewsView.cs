using System.Globalization;

namespace Orvane.SceneFlow;

/// Who has come by lately.
public class VillageNewsView : GameComponent
{
    [Designer] Transform rows;
    [Designer] VillageNewsRow rowTemplate;
    [Designer] SceneObject nobody;
    [Designer] VillageAttackSystem systemAttack;
    [Designer] AvatarContainer avatarContainer;

    public void Show()
    {
        SceneObject.SetActive(true);
        var raids = systemAttack.Raids;
        nobody.SetActive(raids.Count == 0);
        foreach (var raid in raids)
            ObjectUtils.InstantiateTemplate(rowTemplate, rows)
                .Init(raid, avatarContainer.ListAvatar[raid.Avatar % avatarContainer.ListAvatar.Length]);
        systemAttack.HasNews = false;
    }
}

/// A raid: who, when, and what a shield has stopped or he has taken.
public class VillageNewsRow : GameComponent
{
    [Designer] Image avatar;
    [Designer] Text textName, textTime, textPoints;
    [Designer] SceneObject blocked, notBlocked;

    public void Init(VillageRaid raid, AvatarUnit who)
    {
        (avatar.Sprite, textName.Value) = (who.icon, raid.Name);
        textTime.Value = raid.Time.ToString("g", CultureInfo.GetCultureInfo(Locale.CurrentLanguage?.Code ?? ""));
        textPoints.Value = $"{-raid.PointsTaken}";
        blocked.SetActive(raid.IsBlocked);
        notBlocked.SetActive(!raid.IsBlocked);
    }
}
