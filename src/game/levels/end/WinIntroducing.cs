namespace Orvane.UI;

/// Whom the player will meet in the next levels.
public class FacesAhead : Prospects
{
    [Designer] IntroducingContainer introducingContainer;
    [Designer] IntVariable levelCurrentIndex;

    public override IEnumerable<Prospect> Ahead
    {
        get
        {
            foreach (var unit in introducingContainer.ListIntroducingUnit)
                if (unit.level >= levelCurrentIndex.Value)
                    yield return new(CommonUtil.LevelNumber(unit.level), unit.icon, unit.nameText.Value!, unit.roleText.Value!);
        }
    }
}

/// The way to the next new face, a step for each won level. When it is full, it says who has come and what he is for, until the
/// player goes on to meet him, whatever opens over it. When nobody new is left, it says what else waits on the road.
public class WinIntroducing : GameComponent
{
    const int FarTarget = 100;
    const float NearlyThere = 0.95f;

    [Designer] IntroducingContainer introducingContainer;
    [Designer] Image progressBar, track, icon;
    [Designer] Text unitNameText, unitLevelTargetText;
    [Designer] LocaleText arrivesText;
    [Designer] float duration = 0.8f;

    [Designer] RoadAhead road;
    [Designer] LocaleText levelText;

    /// The mark of a full bar.
    [Designer] SceneObject doneGameObject;

    Tween running;

    static int Loop => UserData.LevelLoopCachePlayed;

    protected override void OnDisabled() => running.Stop();

    /// `currentLevel` is the index of the won level.
    public void Setup(int currentLevel)
    {
        var won = currentLevel + 1;
        var unit = introducingContainer.GetIntroducingUnit(won);
        if (unit is not { } next)
        {
            ShowRoad();
            return;
        }
        SceneObject.SetActive(true);
        Show(next, won - 1, won).OnComplete(() =>
        {
            if (next.level == won) Welcome(next);
        });
    }

    public void ShowRoad()
    {
        var next = road.Next(1);
        SceneObject.SetActive(next.Count > 0);
        if (next.Count == 0) return;
        doneGameObject.SetActive(false);
        ShowWhoComes(next[0].Picture, next[0].Level, next[0].Name);
        ShowWords(next[0].Words);
    }

    void ShowWhoComes(Sprite picture, int level, string name) =>
        (icon.Sprite, unitNameText.Value) = (picture, $"{levelText.Fill($"{level}")}: {name}");

    /// In place of the bar.
    void ShowWords(string words) => (track.Enabled, progressBar.FillAmount, unitLevelTargetText.Value) = (false, 0, words);

    void Welcome(IntroducingUnit arrived)
    {
        doneGameObject.SetActive(true);
        Tween.PunchScale(icon.Transform, new(0.4f));
        unitNameText.Value = arrivesText.Fill(arrived.nameText.Value!);
        ShowWords(arrived.roleText.Value!);
    }

    Tween Show(IntroducingUnit unit, int from, int to)
    {
        doneGameObject.SetActive(false);
        track.Enabled = true;
        ShowWhoComes(unit.icon, CommonUtil.LevelNumber(unit.level), unit.nameText.Value!);
        var target = Loop + unit.level;
        return running = Tween.Custom(Loop + from, Loop + to, new(duration), reached =>
        {
            progressBar.FillAmount = Fill(reached, target);
            unitLevelTargetText.Value = $"{MathF.Ceiling(reached)}/{target}";     // the step that the bar is making
        }, this);
    }

    /// On a long way each step is tiny: the last one gets a part of its own.
    internal static float Fill(float current, float end)
    {
        if (end < FarTarget) return current / end;
        var last = end - 1;
        return current < last ? current / last * NearlyThere
            : NearlyThere + Math.Min(current - last, 1) * (1 - NearlyThere);
    }
}
