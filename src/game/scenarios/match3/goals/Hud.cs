namespace Orvane.Match3;

/// What the player still has, what he needs and what he has got, above a board of gems. It keeps the best stars of each
/// scene.
public sealed class Hud : GameComponent
{
    const float TimeToReadBonus = 0.6f, BonusFlight = 0.35f;

    [Designer] GameOver gameOver;
    /// All of it but the result, which takes its place.
    [Designer] SceneObject bar;
    [Designer] Text remainingText;
    [Designer] LocaleTextComponent remainingSubText;
    [Designer] Text targetText;
    [Designer] LocaleTextComponent targetSubtext;
    [Designer] Text scoreText;
    /// Lies hidden over what remains.
    [Designer] Text bonusText;
    [Designer] Audio soundBonus;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    /// One for no star, then one for each number of them.
    [Designer] Image[] stars = [];
    [Designer] LocaleText timeRemaining;
    [Designer] LocaleText movesRemaining;
    [Designer] LocaleText targetScore;
    [Designer] LocaleText bubblesRemaining;
    /// Says "Almost!", or this when much was missing.
    [Designer] LocaleTextComponent missedText;
    [Designer] LocaleText farFromIt;

    int _starIndex;

    protected override void OnStarted() => ShowStars(_starIndex);

    public void SetLevelType(LevelType type)
    {
        remainingSubText.Variable = type == LevelType.Timer ? timeRemaining : movesRemaining;
        targetSubtext.Variable = type == LevelType.Obstacle ? bubblesRemaining : targetScore;
    }

    public void SetScore(int score, int starCount)
    {
        scoreText.Value = score.ToString();
        ShowStars(starCount);
    }

    public void SetTarget(int target) => targetText.Value = target.ToString();
    public void SetRemaining(int remaining) => SetRemaining(remaining.ToString());
    public void SetRemaining(string remaining) => remainingText.Value = remaining;

    /// What remained turns into points, which fly to the others. Answers how long that takes.
    public float ShowBonus(int bonus)
    {
        bonusText.Value = $"+{bonus}";
        bonusText.SceneObject.SetActive(true);
        remainingText.Enabled = false;
        sfxPlayEvent.Play(soundBonus);
        Tween.PunchScale(bonusText.Transform, new(0.4f));
        After(TimeToReadBonus, () =>
        {
            remainingText.Enabled = true;
            Tween.Position(bonusText.Transform, scoreText.Transform.Position, (BonusFlight, Ease.InQuad))
                .OnComplete(() => bonusText.SceneObject.SetActive(false));
        });
        return TimeToReadBonus + BonusFlight;
    }

    public void OnGameWin(int score, int scoreForAllStars)
    {
        bar.Go();
        gameOver.ShowWin(score, _starIndex, scoreForAllStars);
        var scene = SceneName;
        if (Preferences.Load(scene, 0) >= _starIndex) return;
        Preferences.Save(scene, _starIndex);
        Preferences.TrySaveAll();
    }

    public void OnGameLose(bool isNear)
    {
        bar.Go();
        if (!isNear) missedText.Variable = farFromIt;
        gameOver.ShowLose();
    }

    internal static string SceneName => Runtime.Current.Scenes.Active.Name;

    void ShowStars(int count)
    {
        _starIndex = count;
        for (var i = 0; i < stars.Length; i++) stars[i].Enabled = i == count;
    }
}
