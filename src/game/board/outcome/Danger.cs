namespace Lavafall;

/// On something that kills: why the level is lost when it has touched the hero.
public sealed class Danger : GameComponent
{
    [Designer] ELossReason loss;

    internal static ELossReason Of(SceneObject? touched, ECharacterDieReason death) =>
        touched?.GetComponentInParent<Danger>()?.loss ?? death.AsLoss();
}
