namespace Lavafall;

/// One movement that a figure shows over whatever else it does. A kind of figure that has no such clip does without.
sealed class Overlay(SkeletalAnimation figure, int track)
{
    const float SecondsToEnd = 0.15f;

    string playing = "";

    /// "" ends it.
    internal void Play(string clip)
    {
        if (clip == playing || figure.AnimationState is not { } state) return;
        playing = clip;
        if (clip == "" || figure.Asset.Data.FindAnimation(clip) is not { } known) state.SetEmptyAnimation(track, SecondsToEnd);
        else state.SetAnimation(track, clip, known.Loops);
    }
}
