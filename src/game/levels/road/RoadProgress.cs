namespace Orvane.LevelSystem;

/// How far the king has come along the road to the exit door, and the storm behind him.
public sealed class ProcessBarLevelMultiPhase : GameComponent
{
    [Designer] Image imgFill;
    [Designer] Image iconTornado;
    [Designer] UIRect iconKing;
    [Designer] bool isLevelMultiPhase;
    [Designer] ScriptableEventNoParam eventWin, eventLose;

    KingCharacter kingCharacter;
    Tornado? tornado;
    Transform door;
    float startPosX, startPosXIcon;

    public float DistanceRoad => MathF.Abs(startPosX - door.Position.X);
    public float DistanceFill => ((UIRect)imgFill.Transform).Rect.Width;

    protected override void OnCreated()
    {
        if (!isLevelMultiPhase)
        {
            SceneObject.SetActive(false);
            return;
        }
        Listen(eventWin, eventLose, HideOnWinLose);
    }

    protected override void OnStarted()
    {
        var level = SceneObject.GetComponentInParent<LevelHome>()?.SceneObject ?? throw new InvalidOperationException(
            $"{Name} shows the way through a level; put it below the level's root, which has to be a LevelHome.");
        kingCharacter = level.GetComponentInChildren<KingCharacter>()
            ?? throw new InvalidOperationException($"{Name} shows the king's way, but there is no king in {level.Name}.");
        door = level.GetComponentInChildren<DoorTeleportEnd>()?.Transform
            ?? throw new InvalidOperationException($"{Name} needs an exit door in {level.Name}, where the way ends.");
        tornado = level.GetComponentInChildren<Tornado>();
        iconTornado.Enabled = tornado != null;
        startPosX = (tornado?.Transform ?? kingCharacter.Transform).Position.X;
        startPosXIcon = (tornado == null ? iconKing : iconTornado.Transform).LocalPosition.X;
    }

    protected override void LateTick()
    {
        var way = PartOfTheWay(kingCharacter.Transform);
        imgFill.FillAmount = way;
        Place(iconKing, way);
        if (tornado != null) Place(iconTornado.Transform, PartOfTheWay(tornado.Transform));
    }

    public void HideOnWinLose() => SceneObject.SetActive(false);

    float PartOfTheWay(Transform walker) => MathF.Abs(walker.Position.X - startPosX) / DistanceRoad;

    void Place(Transform icon, float way) =>
        icon.LocalPosition = icon.LocalPosition with { X = startPosXIcon + way * DistanceFill };
}
