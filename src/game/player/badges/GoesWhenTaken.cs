namespace Orvane.SceneFlow;

/// Is at home only while something behind it waits for the player or goes on, or while it is new. When he has taken that, home has
/// more room until the next time.
public class GoesWhenTaken : GameComponent
{
    const float TimeToCome = 0.3f, TimeToGo = 0.2f;

    [Designer] readonly ICallsPlayer[] waits = [];

    /// Whoever has seen it finds it there until he leaves home.
    [Designer] bool staysForVisit;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] ScriptableEventNoParam secondEvent;

    bool isWanted;
    Vector3 size;

    protected override void OnStarted()
    {
        size = Transform.LocalScale;
        Listen(secondEvent, Follow);
        SceneObject.SetActive(isWanted = IsWanted);
    }

    public bool CallsPlayer => Array.Exists(waits, static one => one.CallsPlayer);

    bool IsWanted => CallsPlayer || Array.Exists(waits, static one => one.IsGoingOn)
        || Need<HomeEntry>().IsNewAt(CommonUtil.LevelNumber(levelCurrentIndex));

    void Follow()
    {
        if (isWanted && staysForVisit || isWanted == IsWanted) return;
        isWanted = !isWanted;
        if (isWanted)
        {
            SceneObject.SetActive(true);
            Transform.SetScale(0);
            Tween.Scale(Transform, size, (TimeToCome, Ease.OutBack));
        }
        else Tween.Scale(Transform, 0, (TimeToGo, Ease.InBack)).OnComplete(() => SceneObject.SetActive(isWanted));
    }
}
