/*
 * Shows the end of a level, which Hud calls for after hiding its bar. Both outcomes open the same
 * screen; a loss hides the score part, while a win fills in the texts first and lets a routine
 * reveal them.
 */
namespace Orvane.Match3;

/// The result of a board of gems: the stars appear one after the other, then the score, and what all stars would have taken.
public sealed class GameOver : GameComponent
{
    const string Show = "GameOverShow";
    const float StarTime = 0.3f;

    [Designer] SceneObject screenParent;
    [Designer] SceneObject scoreParent;
    [Designer] Text loseText;
    [Designer] Text scoreText;
    [Designer] LocaleTextComponent allStarsText;
    [Designer] Image[] stars = [];

    protected override void OnStarted()
    {
        screenParent.SetActive(false);
        foreach (var star in stars) star.Enabled = false;
    }

    public void ShowLose()
    {
        Open();
        scoreParent.SetActive(false);
    }

    public void ShowWin(int score, int starCount, int scoreForAllStars)
    {
        Open();
        loseText.Enabled = scoreText.Enabled = false;
        allStarsText.SceneObject.SetActive(false);
        scoreText.Value = score.ToString();
        allStarsText.UpdateArgs($"{scoreForAllStars}");
        StartRoutine(ShowStars(starCount));
    }

    public void OnReplayClicked() => Runtime.Current.Scenes.Load(Hud.SceneName);
    public void OnDoneClicked() => Runtime.Current.Scenes.Load(LevelSelect.Scene);

    void Open()
    {
        screenParent.SetActive(true);
        GetComponent<KeyframeAnimator>()?.Play(Show);
    }

    /// <summary>
    /// Image 0 stands for no star, and each image replaces the one before. With four images and
    /// starCount 2, images 0, 1 and 2 follow each other 0.3 s apart, and the score appears after
    /// 1.2 s. A starCount beyond the array shows no image, only the score.
    /// </summary>
    IEnumerator ShowStars(int starCount)
    {
        yield return Wait.Seconds(StarTime);
        for (var i = 0; i <= starCount && starCount < stars.Length; i++)
        {
            stars[i].Enabled = true;
            if (i > 0) stars[i - 1].Enabled = false;
            yield return Wait.Seconds(StarTime);
        }
        scoreText.Enabled = true;
        allStarsText.SceneObject.SetActive(starCount < stars.Length - 1);
    }
}
