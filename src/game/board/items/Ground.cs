/*
 * Switches off a ball of a listed kind when it lands, without reporting it lost or collected, and
 * shows its effect if it has one.
 */
namespace Lavafall;

/// A floor that swallows balls of some kinds.
public sealed class Ground : GameComponent
{
    const float EffectSeconds = 2;

    [Designer] EBallType[] disappearTypes = [];

    protected override void OnContactEnter(Contact contact)
    {
        if (contact.SceneObject.Layer != BoardLayers.Ball
            || contact.SceneObject.GetComponentInParent<Ball>() is not { } ball
            || Array.IndexOf(disappearTypes, ball.Type) < 0) return;
        if (ball.FxCollection is { } template)
        {
            // Made a child of the floor, so it outlasts the ball switched off below.
            var effect = template.Copy(Transform);
            effect.Transform.Position = ball.Transform.Position;
            effect.Destroy(EffectSeconds);
        }
        ball.SceneObject.SetActive(false);
    }
}
