namespace Orvane.LevelSystem;

/// The king backs away from somebody who comes after him. When both have stopped, the board comes in, and a poster tells
/// who that is.
public sealed class ScenarioLevelEscapeDragon : GameComponent, IHurries
{
    const float PartOfDelay = 1.5f, SecondsToFollow = 2, Aside = 15, SecondsToSlide = 1;

    [Designer] KingCharacter player;
    [Designer] Character enemy;
    [Designer] Transform pinMap;
    /// With this he frightens the king, before that one backs away.
    [Designer] CharacterStateVariable threat = new();
    [Designer] float distanceMoveBack;
    [Designer] float durationMoveBack;
    [Designer] FloatConstant delayTimeBeforeLevelForAntiLag;
    [Designer] ScriptableEventNoParam showWantedPopupEvent;
    [Designer] IntVariable timeRetryLevel;

    readonly List<Tween> tweens = [];

    public static event Action? showPinMapEvent;

    protected override void OnStarted()
    {
        if (timeRetryLevel.Value > 0) return;           // he has seen it
        var way = new Vector3(distanceMoveBack, 0, 0);
        player.Transform.Position += way;
        enemy.Transform.Position += way;
        pinMap.SceneObject.SetActive(false);
        StartRoutine(Escape());
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    /// From the right, for levels without a `PinMapTransitionManager`.
    public void ShowPinMap()
    {
        var place = pinMap.Position.X;
        pinMap.Position += new Vector3(Aside, 0, 0);
        pinMap.SceneObject.SetActive(true);
        tweens.Add(Tween.PositionX(pinMap, place, (SecondsToSlide, Ease.Linear)));
    }

    IEnumerator Escape()
    {
        enemy.CharacterState.PlayCustomState(threat, isLoop: false, () => enemy.CharacterState.PlayIdle(false));
        player.Scare();
        yield return Wait.Seconds(PartOfDelay * delayTimeBeforeLevelForAntiLag.Value);
        player.MoveBack();
        GoBack(player, durationMoveBack);
        yield return Wait.Seconds(durationMoveBack);
        player.Idle(true);
        enemy.Run();
        GoBack(enemy, SecondsToFollow);
        yield return Wait.Seconds(SecondsToFollow);
        enemy.Idle(true);
        showPinMapEvent?.Invoke();
        showWantedPopupEvent.Raise();
    }

    void GoBack(Figure who, float seconds) => who.Go(who.Transform.Position.X - distanceMoveBack, seconds);
}
