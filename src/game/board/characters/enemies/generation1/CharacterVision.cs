namespace Lavafall;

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
