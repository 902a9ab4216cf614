/*
 * Serves a fallen item to the king once the base class has flown it to the centre. The item
 * shrinks a little, moves into his hand, and is then drunk or eaten, depending on what it is. Both
 * ways hand Complete to the king's animation call, so the completion event waits for him.
 */
namespace Lavafall;

/// Hands the king what falls into it, and he eats or drinks it.
public sealed class ContainerFood : Container
{
    const float TimeToShrink = 0.3f, TimeToStandUp = 0.2f, TimeToHand = 0.15f;

    /// Before his beard and his sleeves: everybody sees him eat.
    const int BeforeTheKing = 25;

    /// The place in the king's hand.
    [Designer] Transform model;
    [Designer] Vector3 offsetModel;
    [Designer] float scaleFoodWhenMoveComplete = 0.95f;
    [Designer] float timeEat = 0.7f;
    [Designer] float timeDrink = 1.5f;
    [Designer] PlayerRuntimeSetSO playerRuntimeSetSO;

    KingCharacter player;

    /// <summary>
    /// True from the moment an item is accepted, while it still flies and long before he has
    /// finished it.
    /// </summary>
    internal override bool IsWinning => HasTaken;

    protected override void OnStarted()
    {
        player = playerRuntimeSetSO.KingOf(this);
        model.Parent = player.TransformRightHoldObjectHand;
        model.LocalPosition = offsetModel;
    }

    protected override void OnCompleteMoveBall(Ball ball)
    {
        // From here tweens and the hand move the item, and physics would pull against them.
        ball.Rig.Simulated = false;
        var isDrink = ball is FoodTarget { IsDrink: true };
        if (isDrink) ball.Transform.Turn = 0;                // nothing is spilt
        Tween.Scale(ball.Transform, scaleFoodWhenMoveComplete, TimeToShrink)
            .OnComplete(() => Serve(ball, isDrink));
    }

    void Serve(Ball meal, bool isDrink)
    {
        var place = meal.Transform;
        place.Parent = model;
        Tween.LocalPosition(place, Vector3.Zero, TimeToHand);
        foreach (var picture in meal.SceneObject.GetComponentsInChildren<SpriteRenderer>()) picture.SortingOrder = BeforeTheKing;
        EventDispatcher.Dispatch(EventDispatcherName.OnStopCountDownBar);
        if (isDrink)
        {
            player.PlayDrinkWater(Complete);
            // A negative X scale means the king is mirrored, and what he holds with him; the
            // second flip cancels that for the drink.
            if (player.Transform.LocalScale.X < 0) place.LocalScale *= new Vector3(-1, 1, 1);
            Tween.Rotation(place, Vector3.Zero, TimeToStandUp);
            After(timeDrink, () => meal.SceneObject.ShrinkAway(TimeToHand));
            return;
        }
        player.PlayEatFood(Complete);
        // Starts early by half of SecondsToEat, so that an eating of that length has its middle at
        // timeEat.
        After(timeEat - Meal.SecondsToEat / 2, () => Meal.Eat(meal.SceneObject));
    }
}
