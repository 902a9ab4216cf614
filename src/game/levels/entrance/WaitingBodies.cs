namespace Orvane.LevelSystem;

/// All that would fall or walk off while a board is away: drops, rocks and figures wait out of sight. Only the hero, and who comes
/// after him, can be seen, and hang in the air, because the board is their floor, too.
sealed class WaitingBodies
{
    readonly List<SceneObject> waiting = [];
    readonly List<RigidBody> seen = [];
    bool isAway;

    /// He does nobody any harm as long as nothing is between them.
    internal Character? Pursuer { get; set; }

    /// What grows when the board is there again: the picture of a figure, whose own size tells where he looks, and all
    /// of anything else.
    internal List<Transform> Pictures { get; } = [];

    /// Parents come before their children. What lies in a piece of the board waits with it.
    internal void Add(SceneObject part)
    {
        if (part.GetComponent<RigidBody>() is not { Type: BodyType.Dynamic } body) return;
        if (part == Pursuer?.SceneObject || part.GetComponent<KingCharacter>() != null || part.GetComponent<HeroEntry>() != null) seen.Add(body);
        else if (part.GetComponentInParent<IPinMap>() is null or IMove
            && part.Transform.Parent?.SceneObject.GetComponentInParent<RigidBody>() == null)
        {
            waiting.Add(part);
            Pictures.Add(part.GetComponentInChildren<SkeletalAnimation>()?.Transform ?? part.Transform);
        }
    }

    internal void Leave()
    {
        isAway = true;
        Pursuer?.SetNotCheckUpdate();
        foreach (var one in waiting) one.SetActive(false);
    }

    /// In each fixed step: who has just walked in means to stand on his own feet.
    internal void HoldFigures()
    {
        if (isAway) LetFigures(stand: false);
    }

    /// The floor is there.
    internal void CatchFigures()
    {
        isAway = false;
        LetFigures(stand: true);
    }

    internal void ComeBack()
    {
        Pursuer?.SetCheckUpdateAgain();
        foreach (var one in waiting) one.Alive()?.SetActive(true);
    }

    void LetFigures(bool stand)
    {
        foreach (var figure in seen)
            if (figure != null) figure.Simulated = stand;
    }
}
