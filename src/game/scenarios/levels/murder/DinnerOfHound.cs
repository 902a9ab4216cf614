namespace Lavafall;

/// The hound that keeps everybody where they are wants its dinner. It stays behind with it, the king walks on, and the first
/// board is done.
public sealed class ContainerLevelMurderKingMultiEnemyPhase1 : ContainerMultiPhaseLevel
{
    const string Eat = "eat";

    /// What he snaps up still falls into his mouth, which is so far from his feet.
    const float SecondsToMouth = 0.15f;
    static readonly Vector3 mouth = new(1.3f, 1.6f, 0);

    [Designer] KingCharacter king;
    [Designer] KingCharacterState kingState;
    [Designer] ViscountState viscountState;
    [Designer] CharacterState hound;
    [Designer] float timeHoundGoOutOfMap = 4;

    public static event Action? stopScenarioEvent;
    public static event Action? restartScenarioEvent;
    public static event Action<bool>? pauseParallaxEvent;

    static float OutOfSight => -CommonUtil.GetScreenSizeInWorld().X;

    protected override void Recall() => hound.Transform.Position = hound.Transform.Position with { X = OutOfSight };

    protected override void OnItemDetected(SceneObject item)
    {
        item.Need<RigidBody>().Simulated = false;
        tweens.Add(Tween.Position(item.Transform, hound.Transform.Position + mouth, SecondsToMouth).OnComplete(() => item.SetActive(false)));
        TellSolved();
        if (!king.IsRight()) king.Flip();
        kingState.PlayMove();
        viscountState.PlayMove();
        hound.PlayCustomState(new() { anim = Eat }, true, null);
        hound.GetComponent<FigureFace>()?.Show("heart");
        tweens.Add(hound.SceneObject.Need<Figure>().Go(OutOfSight, timeHoundGoOutOfMap).OnComplete(() =>
        {
            restartScenarioEvent?.Invoke();
            TriggerEndPhase();
        }));
        stopScenarioEvent?.Invoke();
        pauseParallaxEvent?.Invoke(king.IsDead);
    }
}
