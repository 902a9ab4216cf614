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

/// When such a dog sees his dinner he forgets everything else, runs there and eats.
public sealed class HoundInteractWithFood : GameComponent, IItemInteraction
{
    internal const string Food = "Food";

    [Designer] Hound2 hound;
    [Designer] CharacterState houndState;
    [Designer] float timeMoveToFood = 2;
    [Designer] CharacterStateVariable eatingState;

    public void Interact(SceneObject item)
    {
        if (item.Tag != Food || hound.State is ECharacterState.LOSE or ECharacterState.BUSY) return;
        houndState.PlayMove();
        hound.State = ECharacterState.BUSY;
        hound.CheckFlipWhenCollision(item);
        hound.Go(item.Transform.Position.X, timeMoveToFood).OnComplete(() => Eat(item));
    }

    void Eat(SceneObject item)
    {
        houndState.StopAudioMove();
        if (item == null) return;
        item.SetActive(false);
        houndState.PlayCustomState(eatingState, true);
    }
}
