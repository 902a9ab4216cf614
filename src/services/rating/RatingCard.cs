namespace Orvane.Services;

/// Five stars to tap, in place of a store's card. It lies over everything and goes with the first answer.
public class RatingCard : GameComponent
{
    const float TimeToSee = 0.7f;

    [Designer] Button[] stars;
    [Designer] Image[] lights;
    [Designer] Button close;

    readonly TaskCompletionSource<int> answer = new();

    /// How many stars; 0 for none.
    internal Task<int> Answer => answer.Task;

    protected override void OnCreated()
    {
        for (var i = 0; i < stars.Length; i++)
        {
            var count = i + 1;
            stars[i].OnClick.Add(() => Rate(count));
        }
        close.OnClick.Add(() => SceneObject.Destroy());
    }

    protected override void OnDestroyed() => answer.TrySetResult(0);

    void Rate(int count)
    {
        if (!answer.TrySetResult(count)) return;
        for (var i = 0; i < count; i++) lights[i].SceneObject.SetActive(true);
        After(TimeToSee, () => SceneObject.Destroy());
    }
}
