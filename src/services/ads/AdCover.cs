namespace Orvane.Monetization;

/// Lies over the game while an ad network looks for an ad and shows it. Its cross gives up: there is no reward then.
public class AdCover : GameComponent, IDisposable
{
    const string Template = "ad_cover";
    const float TurnsPerSecond = 1;

    readonly TaskCompletionSource givenUp = new();

    [Designer] Transform wheel;
    [Designer] Button close;

    internal Task GivenUp => givenUp.Task;

    internal static AdCover Open()
    {
        var cover = Content.Make(Template);
        Runtime.Current.Scenes.KeepForever(cover);
        return cover.GetComponent<AdCover>()!;
    }

    public void Dispose() => SceneObject.Destroy();

    protected override void OnCreated() => close.OnClick.Add(() => givenUp.TrySetResult());

    /// The game's own time stands still.
    protected override void Tick() => wheel.Turn -= 360 * TurnsPerSecond * Time.UnscaledDelta;
}
