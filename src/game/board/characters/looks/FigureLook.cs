namespace Lavafall;

/// What is seen of a figure. The dead keep the look of their death, whoever asks for another one.
public abstract class FigureLook : GameComponent
{
    protected const string SinkDown = "sink-down";

    [Designer] protected SkeletalAnimation skeleton;

    Figure? figure;

    /// Who is no figure, such as somebody in a story, shows whatever he is told to.
    protected bool IsSettled => Owner is { MayShow: false };

    protected Figure? Owner => figure ??= GetComponent<Figure>();

    /// Seconds; 0 when the figure has no such animation.
    public float GetAnimationDuration(string name) => skeleton.Asset.Data.Duration(name);

    /// Plays nothing, and never completes, without a name. A loop completes at the end of each round.
    public virtual void PlayAnim(string name, bool loop = false, Action? actionComplete = null)
    {
        if (name == "" || IsSettled) return;
        skeleton.Initialize(overwrite: false);
        skeleton.TimeScale = 1;
        var entry = skeleton.AnimationState!.SetAnimation(0, name, loop && !PlaysOnce(name));
        if (actionComplete != null) entry.OnCompleted(actionComplete);
    }

    /// Whoever asks.
    protected virtual bool PlaysOnce(string name) => false;

    /// What belongs to his death, also some time after it.
    protected void ShowDead(Action show)
    {
        if (figure == null) show();
        else figure.ShowDead(show);
    }
}
