namespace Orvane.LevelSystem;

/// All that would fall or walk off while a board is away: drops, rocks and figures wait out of sight. Only the hero can be
/// seen, and hangs in the air, because the board is his floor, too.
sealed class WaitingBodies
{
    readonly List<SceneObject> waiting = [];
    readonly List<RigidBody> heroes = [];
    bool isAway;

    /// What grows when the board is there again: the picture of a figure, whose own size tells where he looks, and all
    /// of anything else.
    internal List<Transform> Pictures { get; } = [];

    /// Parents come before their children. What lies in a piece of the board waits with it.
    internal void Add(SceneObject part)
    {
        if (part.GetComponent<RigidBody>() is not { Type: BodyType.Dynamic } body) return;
        if (part.GetComponent<KingCharacter>() != null || part.GetComponent<HeroEntry>() != null) heroes.Add(body);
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
        foreach (var one in waiting) one.SetActive(false);
    }

    /// In each fixed step: who has just walked in means to stand on his own feet.
    internal void HoldHeroes()
    {
        if (isAway) LetHeroes(stand: false);
    }

    /// The floor is there.
    internal void CatchHeroes()
    {
        isAway = false;
        LetHeroes(stand: true);
    }

    internal void ComeBack()
    {
        foreach (var one in waiting) one.Alive()?.SetActive(true);
    }

    void LetHeroes(bool stand)
    {
        foreach (var hero in heroes)
            if (hero != null) hero.Simulated = stand;
    }
}
