namespace Orvane.SceneFlow;

/// The root of a level with a board of pins. When the level ends, it slides the board up and away.
public class LevelNormal : LevelRoot
{
    const float WayUp = 20, SecondsUp = 1.5f;

    /// What has fallen below this is out of sight.
    const float Bottom = -5;

    const float SpeedOfFall = 0.5f;

    [Designer] BoolVariable? isInLevelNormal;

    public BoolVariable? IsInLevelNormal { get => isInLevelNormal; set => isInLevelNormal = value; }
    public float TimeDelayShowWin { get => timeDelayShowWin; set => timeDelayShowWin = value; }

    List<IPinMap> listPinMapElement = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        listPinMapElement = SceneObject.GetComponentsInChildren<IPinMap>(includeInactive: true);
        if (isInLevelNormal != null) isInLevelNormal.Value = true;
    }

    protected override void OnDestroyed()
    {
        if (isInLevelNormal != null) isInLevelNormal.Value = false;
    }

    protected override bool IsShownFromNear(ECharacterDieReason reason) => reason == ECharacterDieReason.Kill;

    protected override void ClearBoard(bool withTargets)
    {
        HoldWhatRests();
        MovePinMapElementsUpSmoothly(withTargets);
    }

    /// What lies under it may go: nobody falls into a pit that he has crossed, and nothing comes down behind the popup.
    void HoldWhatRests()
    {
        foreach (var body in SceneObject.GetComponentsInChildren<RigidBody>())
            if (body.Type == BodyType.Dynamic && MathF.Abs(body.Velocity.Y) < SpeedOfFall)
            {
                body.Velocity = default;
                body.Type = BodyType.Kinematic;
            }
    }

    /// After a victory the targets stay. Ropes always do, with what hangs from them.
    public void MovePinMapElementsUpSmoothly(bool isMoveTaskElementAlso)
    {
        foreach (var element in listPinMapElement)
            if (!element.IsMissing() && element is not Rope && (isMoveTaskElementAlso || element is not Target)) MoveUp(element.SceneObject);
    }

    void MoveUp(SceneObject element)
    {
        var height = element.Transform.Position.Y;
        if (height < Bottom)
        {
            element.SetActive(false);
            return;
        }
        Tween.PositionY(element.Transform, height + WayUp, SecondsUp)
            .OnComplete(() => element.SetActive(false));
        if (element.Tag == "Spawn Manager") element.SetActive(false);
    }
}
