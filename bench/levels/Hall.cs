using System.Linq;
using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// One of the boards along a road, played by itself.
sealed class Hall(int number)
{
    /// He has to walk there.
    const float Patience = 8;

    readonly SceneObject[] later = [.. OrderWorker.Proof.Win.Select(step => step.Board).OfType<SceneObject>()];

    /// Whether the king has come to the next one, and has left nobody behind who still has to be beaten.
    internal bool HasPassed => number < later.Length && later[number].GetComponent<PhaseLevelController>() is { IsKingHere: true }
        && !(Runtime.Current.Scenes.FindFirst<EnemyChecker>() != null && Runtime.Current.Scenes.FindAll<Enemy>().Exists(IsBehindKing));

    internal async Task Play(OrderWorker.Way way)
    {
        if (number > 0) await ProofPlayer.PlayTo(later[number - 1], OrderWorker.Proof.Win);
        await ProofPlayer.PlayFreely(possible => HasPassed ? null : way.Choose(possible), () => way.Pause, Patience);
    }

    static bool IsBehindKing(Enemy enemy) => enemy.State != ECharacterState.LOSE
        && enemy.Transform.Position.X < Runtime.Current.Scenes.FindFirst<KingCharacter>()!.Transform.Position.X;
}
