namespace Lavafall;

/// A dog who guards the way. He never attacks what he can eat.
public sealed class Hound2 : EnemyCharacter2
{
    protected override void CheckForAttack(IObjectChecker target)
    {
        if (target.CheckedObject.Tag != HoundInteractWithFood.Food) base.CheckForAttack(target);
    }
}

/// The eyes of an enemy who cares for items, such as a dog for his food: while he idles, the nearest one is his.
public class CharacterVision : GameComponent
{
    [Designer] EnemyCharacter2 character;
    [Designer] CheckVisionComponent checkCharacterVision;

    protected virtual void HandleCheckedTarget(IObjectChecker target) =>
        GetComponent<IItemInteraction>()?.Interact(target.CheckedObject);

    protected override void FixedTick()
    {
        if (character.State == ECharacterState.IDLE && checkCharacterVision.CheckNearest() is { } target)
            HandleCheckedTarget(target);
    }
}

/// What somebody does with an item that he sees.
public interface IItemInteraction
{
    void Interact(SceneObject item);
}

/// When such a dog sees his dinner he forgets everything else, runs there and eats. Several stand around it, each in a place of
/// his own; one alone stands over it. Who comes too near to them then is bitten.
public sealed class HoundInteractWithFood : GameComponent, IItemInteraction
{
    internal const string Food = "Food";

    /// From his dinner to his middle, and from there to who stands behind him. Small hounds stand nearer.
    const float Neck = 1.33f, Length = 2.25f;

    const float TooNear = 2.3f;

    /// From his middle to his nose, and so high above the floor. He gets there in no less of his time.
    const float Nose = 1.75f, Shin = 0.5f, Least = 0.1f;

    [Designer] Hound2 hound;
    [Designer] CharacterState houndState;
    [Designer] float timeMoveToFood = 2;
    [Designer] CharacterStateVariable eatingState;

    SceneObject? dinner;
    CheckVisionComponent eyes;
    bool isRight, isEating;

    public void Interact(SceneObject item)
    {
        if (item.Tag != Food || hound.State is ECharacterState.LOSE or ECharacterState.BUSY) return;
        houndState.PlayMove();
        hound.State = ECharacterState.BUSY;
        hound.CheckFlipWhenCollision(item);
        var (here, wanted) = (Transform.Position.X, PlaceAt(item));
        var place = UpToWall(here, wanted);
        hound.Go(place, timeMoveToFood * MathF.Max((place - here) / (wanted - here), Least)).OnComplete(() => Eat(item));
    }

    protected override void OnCreated() => eyes = Need<CheckVisionComponent>();

    protected override void FixedTick()
    {
        if (!isEating || hound.State != ECharacterState.BUSY || eyes.CheckNearest() is not { } guest || hound.DistanceTo(guest) > TooNear) return;
        isEating = false;
        hound.Idle(true);
    }

    float PlaceAt(SceneObject item)
    {
        var middle = item.Transform.Position.X;
        isRight = Transform.Position.X > middle;
        dinner = item;
        var others = Runtime.Current.Scenes.FindAll<HoundInteractWithFood>().FindAll(other => other != this && !other.hound.IsDead);
        if (others.Count == 0) return middle;
        var before = others.FindAll(other => other.dinner == item && other.isRight == isRight).Count;
        return middle + (isRight ? 1 : -1) * (Neck + before * Length) * MathF.Abs(Transform.WorldScale.X);
    }

    /// His dinner may lie right before a wall or a pin.
    float UpToWall(float here, float x)
    {
        var side = MathF.Sign(x - here);
        return Physics.FindObstacle(new(here, Transform.Position.Y + Shin), new(side, 0), MathF.Abs(x - here) + Nose, Layers.Mask("Ground", "Pin"), out var wall)
            ? here + side * MathF.Max(wall.Distance - Nose, 0) : x;
    }

    void Eat(SceneObject item)
    {
        houndState.StopAudioMove();
        hound.Walk(0);                      // his dinner has pushed against him
        if (item == null) return;
        Meal.Eat(item);
        isEating = true;
        houndState.PlayCustomState(eatingState, true);
    }
}
