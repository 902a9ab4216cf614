namespace Lavafall;

// Targets that receptacles and spawners know by their class.

public sealed class MatchBox : Target;

public sealed class FoodTarget : Target
{
    [Designer] bool isDrink;

    public bool IsDrink => isDrink;
}
