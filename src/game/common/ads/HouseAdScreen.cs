using Orvane.UI;

namespace Orvane.Monetization;

/// One of the game's own advertisements over the whole screen. It closes by itself; the cross works from the start, but
/// costs the reward.
public class HouseAdScreen : GameComponent
{
    const string Template = "house_ad_screen";

    [Designer] Image picture, ring;

    /// Show the same picture where a window has more room.
    [Designer] Image[] surroundings;
    /// Who acts in the pictures: a child for each.
    [Designer] Transform casts;
    [Designer] LocaleTextComponent headline;
    [Designer] Text secondsLeft;
    [Designer] Button close;

    /// What only a rewarded one has: the ring, and the word that the cross loses the reward.
    [Designer] SceneObject[] reward;
    [Designer] float secondsForReward = 6, secondsBetweenLevels = 5;

    /// The game's other sounds wait.
    [Designer] Audio tune;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    readonly TaskCompletionSource<AdOutcome> end = new();
    AudioHandle playing;
    float length, seen;

    /// Afterwards its pictures are given free.
    internal static async Task<AdOutcome> Open(HouseAd ad, bool hasReward)
    {
        var template = Content.LoadTemplate(Template, atOnce: true);
        var holder = (await template).Copy();
        Runtime.Current.Scenes.KeepForever(holder);
        var screen = holder.GetComponent<HouseAdScreen>()!;
        screen.picture.Sprite = ad.Picture;
        foreach (var part in screen.surroundings) part.Sprite = ad.Picture;
        foreach (var cast in screen.casts.Children) cast.SceneObject.SetActive(cast.Name == ad.Cast);
        screen.headline.Variable = ad.Headline;
        screen.length = hasReward ? screen.secondsForReward : screen.secondsBetweenLevels;
        foreach (var part in screen.reward) part.SetActive(hasReward);
        holder.SetActive(false);
        holder.Come();
        var outcome = await screen.end.Task;
        template.Release();
        return outcome;
    }

    protected override void OnCreated() => close.OnClick.Add(() => End(AdOutcome.Closed));
    protected override void OnStarted() => playing = sfxPlayEvent.Raise(tune);
    protected override void OnDestroyed() => sfxStopEvent.Raise(playing);

    /// The game's own time stands still.
    protected override void Tick()
    {
        seen += Time.UnscaledDelta;
        ring.FillAmount = seen / length;
        secondsLeft.Value = $"{(int)float.Ceiling(length - seen)}";
        if (seen >= length) End(AdOutcome.Completed);
    }

    /// The reward is paid before this returns: nobody can quit in between.
    void End(AdOutcome outcome)
    {
        Enabled = false;
        SceneObject.Go(SceneObject.Destroy);
        end.TrySetResult(outcome);
    }
}
