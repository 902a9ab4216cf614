/*
 * Flies the arrived match box to the king's torch, burns it there and then completes. With another
 * ball type or no living king it does nothing, and Complete is not reached.
 */
namespace Lavafall;

/// The match box that falls here lights the king's torch.
public sealed class ContainerWithPlayer : Container
{
    const float FlightTime = 0.5f, BurnTime = 0.6f, TimeToComplete = 0.5f;

    [Designer] PlayerRuntimeSetSO playerRuntimeSetSO;
    [Designer] ScriptableEventBool lightUpTorchEvent;

    protected override void OnCompleteMoveBall(Ball ball)
    {
        if (ballType != EBallType.Matches || playerRuntimeSetSO.KingCharacter.Alive() is not { } king) return;
        var torch = king.GetComponent<KingCharacterBodyPart>()?.Torch
            ?? throw new InvalidOperationException($"{king.Name} needs a KingCharacterBodyPart to hold a torch.");
        Tween.Rotation(ball.Transform, Vector3.Zero, FlightTime);
        // The torch's position is read once, so the box doesn't follow a king who moves.
        Tween.Position(ball.Transform, torch.Position, (FlightTime, Ease.Linear)).OnComplete(() =>
        {
            ball.BurnAway(BurnTime, () => Tween.Delay(TimeToComplete, Complete, this));
            // Raised as the burning starts, about 1.1 s before Complete.
            lightUpTorchEvent.Raise(true);
        });
    }
}
