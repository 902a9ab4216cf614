namespace Orvane.SceneFlow;

/// The hero's way to what he wants when nothing can happen on it any more: whoever walks on like him comes to his goal, and no
/// enemy is on the move.
sealed class LastSteps(PlayerRuntimeSetSO heroes)
{
    const float TimeBetweenLooks = 0.2f, Sight = 12, Earshot = 8, Stride = 0.5f;

    /// At this height he looks ahead, and so much higher over an edge that he can climb. He may come down so far.
    const float Knees = 0.6f, Climb = 0.8f, Drop = 6;

    readonly List<RayHit> ahead = [];
    readonly List<Collider> near = [];
    float nextLook;
    bool isOn;

    internal bool AreLeft()
    {
        if (Time.Now < nextLook) return isOn;
        nextLook = Time.Now + TimeBetweenLooks;
        return isOn = FindHero() is { State: ECharacterState.MOVE } hero && Arrives(hero) && !IsAnybodyAbout(hero);
    }

    Figure? FindHero() => heroes.KingCharacter.Alive() ?? heroes.Hero.Alive()?.SceneObject.GetComponentInParent<Figure>();

    bool Arrives(Figure hero)
    {
        LayerMask solid = Layers.Mask("Ground", "Pin", "Stone", "Fire"), floors = solid | Layers.Mask("Ball");
        var eyes = hero.Transform.Position2D + new Vector2(0, Knees);
        for (var way = 0f; way < Sight; way += Stride)
        {
            if (Physics.Raycast(eyes, hero.Ahead, Stride, solid, out _)) eyes.Y += Climb;
            Physics.RaycastAll(eyes, hero.Ahead, Stride, LayerMask.Everything, ahead);
            foreach (var hit in ahead)
            {
                var thing = hit.Collider.SceneObject;
                if (thing.GetComponentInParent<Figure>() == hero) continue;
                if (IsGoal(thing)) return true;
                if (!hit.Collider.IsTrigger && (solid.Contains(thing.Layer) || thing.GetComponentInParent<Enemy>() is { IsDead: false })) return false;
            }
            if (!Physics.Raycast(eyes + Stride * hero.Ahead, -Vector2.UnitY, Drop, floors, out var floor)) return false;
            if (IsGoal(floor.SceneObject)) return true;
            if (floor.SceneObject.Layer == BoardLayers.Fire) return false;
            eyes = floor.Point + new Vector2(0, Knees);
        }
        return false;
    }

    static bool IsGoal(SceneObject thing) => thing.GetComponent<ChestPuzzleItem>() != null || thing.GetComponentInParent<Princess>() != null
        || thing.GetComponentInParent<DoorTeleportEnd>() != null || thing.GetComponentInParent<Ball>() is { Type: EBallType.Coin };

    bool IsAnybodyAbout(Figure hero)
    {
        Physics.OverlapCircle(hero.Transform.Position2D, Earshot, Layers.Mask("Enemy"), near);
        return near.Exists(static one => one.SceneObject.GetComponentInParent<Enemy>() is { State: ECharacterState.MOVE or ECharacterState.ATTACK });
    }
}
