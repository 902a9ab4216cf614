namespace Lavafall;

/// Gives the princess the leaf that falls into it, and she blooms again.
public sealed class ContainerEnergyOfLife : Container
{
    [Designer] Princess princess;
    [Designer] SceneObject fx;
    [Designer] Audio soundLeaf;
    [Designer] float fadeDuration = 1;
    [Designer] float timeDelayWin = 1;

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
        Tween.Delay(timeDelayWin, Complete, this);
    }
}
