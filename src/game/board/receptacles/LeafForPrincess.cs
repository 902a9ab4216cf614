/*
 * Replaces the base class's flight with a swaying glide, then fades the leaf out, changes the
 * princess's skin and completes. The steps follow each other by callbacks and delays: glide,
 * fadeDuration, skin, timeDelayWin, Complete.
 */
namespace Lavafall;

/// Gives the princess the leaf that falls into it, and she blooms again.
public sealed class ContainerEnergyOfLife : Container
{
    /// All have waited for this: it takes its time, and rocks like a leaf in the wind.
    const float SecondsToGlide = 1.5f, Sway = 0.55f, Tilt = 32;
    const int BeforeAll = 45;

    [Designer] Princess princess;
    [Designer] SceneObject fx;
    [Designer] Audio soundLeaf;
    [Designer] float fadeDuration = 1;
    [Designer] float timeDelayWin = 1;

    protected override void Fetch(Ball ball, Vector3 place, Action then)
    {
        var leaf = ball.Transform;
        var (from, turn) = (leaf.Position, leaf.EulerAngles.Z);
        // The glide writes the position itself, so the body must not fall meanwhile.
        ball.Rig.Simulated = false;
        ball.UpdateLayerModel(BeforeAll);
        Tween.Custom(0, 1, (SecondsToGlide, Ease.InOutSine), at =>
        {
            // One and a half swings that die away: halfway, wind is -1 * 0.5 = -0.5, which lifts
            // the leaf by 0.55 - 0.1375 = 0.4125 and tilts it by -16 degrees. At the end every
            // extra term is zero, so it lands exactly on its place.
            var wind = MathF.Sin(at * MathF.Tau * 1.5f) * (1 - at);
            leaf.Position = Vector3.Lerp(from, place, at) + new Vector3(0, Sway * MathF.Sin(at * MathF.PI) + Sway * wind / 2, 0);
            leaf.EulerAngles = new(0, 0, turn * (1 - at) + Tilt * wind);
        }, leaf).OnComplete(then);
    }

    protected override void OnCompleteMoveBall(Ball ball)
    {
        var leaf = ball.Transform;
        if (leaf.ChildCount > 0) leaf.Children[0].SceneObject.SetActive(false);      // its glow
        ball.Rig.Simulated = false;
        sfxPlayEvent.Raise(soundLeaf);
        fx.SetActive(true);
        Tween.Scale(leaf, 0, fadeDuration / 2);
        Tween.LocalEulerAngles(leaf, leaf.LocalEulerAngles, Vector3.Zero, fadeDuration / 2);
        Tween.Delay(fadeDuration, OnInspectorReceivedEnergyOfLife, this);
    }

    void OnInspectorReceivedEnergyOfLife()
    {
        princess.GetComponent<PrincessOutfitModifier>()?.SetChangeSkin();
        // Runs even if the princess has no outfit modifier, so the level can still complete.
        Tween.Delay(timeDelayWin, Complete, this);
    }
}
