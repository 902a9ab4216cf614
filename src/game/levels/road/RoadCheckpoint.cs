namespace Lavafall;

/// Who fails at a later board of a road begins anew there, and not at its start: what he has solved stays solved until he has
/// won the level. What lies behind the king is gone then, but for the pins that he didn't need: dead ends are known by them.
public sealed class RoadCheckpoint : GameComponent
{
    /// Behind the place where the king has stopped, all belongs to the boards before.
    const float Behind = 1;

    /// In this time he comes to rest.
    const float SecondsToStand = 1;

    [Designer] KingCharacter kingCharacter;
    [Designer] RoadMemory roadMemory;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventNoParam kingStopFindTargetEvent;
    [Designer] ScriptableEventNoParam showWinPopupEvent;

    List<PhaseLevelController> boards = [];

    /// Before anything else on the road is created.
    protected override void OnCreated()
    {
        boards = SceneObject.GetComponentsInChildren<PhaseLevelController>(includeInactive: true);
        Listen(kingStopFindTargetEvent, Remember);
        Listen(showWinPopupEvent, () => roadMemory.Board = 0);
        if (roadMemory.BoardIn(currentLevelIndex.Value) is > 0 and var board) BeginAt(boards[board]);
    }

    void Remember()
    {
        var board = boards.FindIndex(static one => one.IsKingHere);
        if (board <= 0) return;
        (roadMemory.Level, roadMemory.Board) = (currentLevelIndex.Value, board);
        roadMemory.PinsLeft = SceneObject.GetComponentsInChildren<Pin>().ConvertAll(static pin => pin.Name);
        RememberPlace();
        After(SecondsToStand, () =>
        {
            if (boards[board].IsKingHere) RememberPlace();
        });
    }

    void RememberPlace() => roadMemory.Place = kingCharacter.Transform.LocalPosition;

    void BeginAt(PhaseLevelController board)
    {
        // It comes after him from as far as at the start.
        if (SceneObject.GetComponentInChildren<Tornado>() is { } storm)
            storm.Transform.LocalPosition += new Vector3(roadMemory.Place.X - kingCharacter.Transform.LocalPosition.X, 0, 0);
        foreach (var thing in Transform.Children)
            if (thing.LocalPosition.X < roadMemory.Place.X - Behind && thing != kingCharacter.Transform
                && !roadMemory.PinsLeft.Contains(thing.Name) && IsPiece(thing.SceneObject) && thing.SceneObject.GetComponent<Tornado>() == null)
                thing.SceneObject.SetActive(false);
        kingCharacter.Transform.LocalPosition = roadMemory.Place;
        board.BeginInsteadOf(boards[0]);
    }

    /// Not the walls, nor what the road is made of.
    static bool IsPiece(SceneObject thing) => thing.GetComponentInChildren<Rope>(includeInactive: true) != null || thing.GetComponent<BaseGate>() != null
        || thing.GetComponentsInChildren<RigidBody>(includeInactive: true).Exists(static body => body.Type != BodyType.Static);
}

/// How far the king had come on a road, or in a level whose boards come one after the other.
public sealed class RoadMemory : DataAsset
{
    internal int Level, Board;
    internal Vector3 Place;
    internal List<string> PinsLeft = [];

    /// The first is 0.
    internal int BoardIn(int level) => Level == level ? Board : 0;
}
