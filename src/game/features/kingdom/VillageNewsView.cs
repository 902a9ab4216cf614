namespace Orvane.SceneFlow;

/// Who has come by lately. A tap leads to his village.
public class VillageNewsView : GameComponent
{
    [Designer] Transform rows;
    [Designer] VillageNewsRow rowTemplate;
    [Designer] SceneObject nobody;
    [Designer] VillageAttackSystem systemAttack;
    [Designer] AvatarContainer avatarContainer;

    public void Show(Action<VillageRaid> strikeBack)
    {
        SceneObject.SetActive(true);
        var raids = systemAttack.Raids;
        nobody.SetActive(raids.Count == 0);
        foreach (var raid in raids)
            ObjectUtils.InstantiateTemplate(rowTemplate, rows)
                .Init(raid, avatarContainer.At(raid.Avatar), strikeBack);
        systemAttack.NoteRead();
    }
}

/// A raid: who, when, and what a shield has stopped or he has taken.
public class VillageNewsRow : GameComponent
{
    [Designer] Image avatar;
    [Designer] Text textName, textTime, textPoints;
    [Designer] SceneObject blocked, notBlocked;

    /// Of what wasn't blocked: the player may have had nothing to take.
    [Designer] SceneObject taken, nothingTaken;
    [Designer] Button buttonStrikeBack;

    /// Instead, once he has.
    [Designer] SceneObject struckBack;

    /// With a place for the time.
    [Designer] LocaleText revengeText;
    [Designer] LocaleText minutesAgo, hoursAgo, daysAgo;

    public void Init(VillageRaid raid, AvatarUnit who, Action<VillageRaid> strikeBack)
    {
        buttonStrikeBack.OnClick.Add(() => strikeBack(raid));
        (avatar.Sprite, textName.Value) = (who.icon, raid.Name);
        var time = Countdown.FormatAge(Calendar.Now - raid.Time, minutesAgo, hoursAgo, daysAgo);
        textTime.Value = raid.IsRevenge ? revengeText.Fill(time) : time;
        textPoints.Value = $"{-raid.PointsTaken}";
        blocked.SetActive(raid.IsBlocked);
        notBlocked.SetActive(!raid.IsBlocked);
        taken.SetActive(raid.PointsTaken > 0);
        nothingTaken.SetActive(raid.PointsTaken == 0);
        buttonStrikeBack.SceneObject.SetActive(!raid.IsStruckBack);
        struckBack.SetActive(raid.IsStruckBack);
    }
}
