namespace Lavafall;

/// A script for one level that runs with the game's ticks.
public abstract class LevelScenario : GameComponent;

/// Begins a level with a picture that flies to the middle of the screen, becomes clear, and is gone: sooner when the player
/// begins before that, as it hides part of the board.
public sealed class Level10Scenario : LevelScenario
{
    const float PartOfScreen = 0.55f, Growth = 1.8f, SecondsBefore = 0.2f, SecondsToGo = 0.15f;
    static readonly Vector3 tilt = new(0, 0, -9);

    [Designer] SpriteRenderer picture;
    [Designer] ScriptableEventNoParam hideUIEvent;
    [Designer] ScriptableEventNoParam showGameplayUIEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] float duration;

    readonly List<Tween> tweens = [];

    protected override void OnStarted()
    {
        hideUIEvent.Raise();
        picture.Transform.LocalScale *= PartOfScreen * Screen.Width / Screen.UnitsPerWorldUnit / picture.Bounds.Width;
        After(SecondsBefore, Fly);
        Listen(userStartPlayEvent, Go);
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    void Fly()
    {
        if (tweens.Count > 0) return;               // it is on its way out
        var place = picture.Transform;
        tweens.Add(Tween.Scale(place, place.LocalScale.X * Growth, duration));
        tweens.Add(Tween.Position(place, Vector3.Zero, duration));
        tweens.Add(Tween.Rotation(place, tilt, duration));
        tweens.Add(Tween.Material(picture.Material, "_FxBlend", 0, duration).OnComplete(End));
    }

    void Go()
    {
        if (picture == null) return;
        CommonUtil.StopAllTweens(tweens);
        tweens.Add(Tween.Scale(picture.Transform, 0, SecondsToGo).OnComplete(End));
    }

    void End()
    {
        showGameplayUIEvent.Raise();
        picture.SceneObject.Destroy();
    }
}
