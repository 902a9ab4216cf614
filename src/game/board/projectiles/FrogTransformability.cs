namespace Lavafall;

/// Lets a spell turn somebody into a frog, which is the end of him.
public sealed class FrogTransformability : GameComponent
{
    /// Where the frog sits.
    [Designer] Transform center;
    /// The frog wears a crown.
    [Designer] bool isKing;

    public Transform Center => center;
    public bool IsKing => isKing;
    public bool IsFrogTransformed { get; private set; }

    /// Superpower protects from spells.
    public bool IsCanTransformed => GetComponent<Figure>() is not { IsSuperman: true };

    public void TransformToFrog(SceneObject by)
    {
        if (IsFrogTransformed) return;
        IsFrogTransformed = true;
        if (GetComponent<Princess>() is { } princess) princess.LoseByTransToFrog(by);
        else GetComponent<Figure>()?.Lose(ECharacterDieReason.TransfromToFrog, by);
    }
}
