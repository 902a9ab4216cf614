namespace Orvane.LevelSystem;

/// Makes the outline of something blink for a while, rest, and blink again, until the player understands.
public class TutorialElement : GameComponent
{
    const float Step = 0.3f;

    [Designer] SceneObject outLine;
    [Designer] float delayTime = 2;
    [Designer] float showTime = 2;

    protected override void OnStarted() => StartRoutine(PlayOutLine());

    public IEnumerator PlayOutLine()
    {
        outLine.SetActive(false);
        while (true)
        {
            for (var time = Step; time < showTime; time += Step)
            {
                yield return Wait.Seconds(Step);
                outLine.SetActive(!outLine.ActiveSelf);
            }
            outLine.SetActive(false);
            yield return Wait.Seconds(delayTime + Step);
        }
    }
}
