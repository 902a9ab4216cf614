namespace Lavafall;

/// How food and drink go: smaller with each bite, and crumbs fly; a potion in one gulp. Nobody else touches them any more.
static class Meal
{
    internal const float SecondsToEat = Bites * SecondsBetweenBites;

    const int Bites = 3;
    const float SecondsBetweenBites = 0.16f, SecondsToDrink = 0.14f;

    internal static void Eat(SceneObject food)
    {
        food.GetComponent<Ball>()?.Rig.Simulated = false;
        Bite(food, food.Transform.LocalScale / Bites, Bites - 1);
    }

    /// Into his mouth.
    internal static void Drink(Ball potion, Transform drinker)
    {
        potion.Rig.Simulated = false;
        Tween.Position(potion.Transform, drinker.Position, SecondsToDrink);
        potion.SceneObject.ShrinkAway(SecondsToDrink);
    }

    static void Bite(SceneObject food, Vector3 piece, int left)
    {
        Leavings.Splash(food.Transform.Position, nameof(EBallType.Food));
        Tween.Scale(food.Transform, piece * left, (SecondsBetweenBites, Ease.OutExpo)).OnComplete(() =>
        {
            if (left > 0) Bite(food, piece, left - 1);
            else food.SetActive(false);
        });
    }
}
