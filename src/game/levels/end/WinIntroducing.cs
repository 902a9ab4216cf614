namespace Orvane.UI;

/// Somebody new whom the player will meet, and the last level before.
public readonly record struct IntroducingUnit
{
    [Designer] public readonly int level;
    [Designer] public readonly LocaleText nameText;
    [Designer] public readonly Sprite icon;
}

/// Everybody new, in the order in which they come.
public class IntroducingContainer : DataAsset
{
    [Designer] public readonly IntroducingUnit[] ListIntroducingUnit;

    /// The next one for whoever has won this level of the loop.
    public IntroducingUnit? GetIntroducingUnit(int level)
    {
        foreach (var unit in ListIntroducingUnit)
            if (unit.level >= level) return unit;
        return null;
    }
}

/// The way to the next new face, a step for each won level. When it is full, it empties and turns to the one after.
public class WinIntroducing : GameComponent
{
    const int FarTarget = 100;
    const float NearlyThere = 0.95f, DrainTime = 1;

    [Designer] IntroducingContainer introducingContainer;
    [Designer] Image progressBar, icon;
    [Designer] Text unitNameText, unitLevelTargetText;
    [Designer] float duration = 0.8f;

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
        SceneObject.SetActive(unit != null);
        if (unit is not { } next) return;
        doneGameObject.SetActive(false);
        Show(next);
        var target = Loop + next.level;
        Run(Loop + won - 1, Loop + won, target, duration).OnComplete(() =>
        {
            if (next.level == won) CheckNextIntroducing(won + 1, target);
        });
    }

    public void CheckNextIntroducing(int level, int oldEndLevel)
    {
        doneGameObject.SetActive(true);
        if (introducingContainer.GetIntroducingUnit(level) is not { } next) return;
        var reached = level + Loop - 1;
        Run(reached, 0, oldEndLevel, DrainTime).OnComplete(() =>
        {
            doneGameObject.SetActive(false);
            Show(next);
            Run(0, reached, Loop + next.level, duration);
        });
    }

    void Show(IntroducingUnit unit) => (icon.Sprite, unitNameText.Value) = (unit.icon, unit.nameText.Value ?? "");

    Tween Run(int from, int to, int target, float seconds) =>
        running = Tween.Custom(from, to, new(seconds), reached =>
        {
            progressBar.FillAmount = Fill(reached, target);
            unitLevelTargetText.Value = $"{(int)reached}/{target}";
        }, this);

    /// On a long way each step is tiny: the last one gets a part of its own.
    internal static float Fill(float current, float end)
    {
        if (end < FarTarget) return current / end;
        var last = end - 1;
        return current < last ? current / last * NearlyThere
            : NearlyThere + Math.Min(current - last, 1) * (1 - NearlyThere);
    }
}
