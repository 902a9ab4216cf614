namespace Orvane.LevelSystem;

/// Moves the place to which coins fly in a level to the counter that the popup of a won level brings with it.
public class GameplayScreenUIHelper : GameComponent
{
    const float AsideInScreens = 0.01f;

    [Designer] UIRect coinForceFieldRT;
    [Designer] Vector2Variable renderedScreenSize;
    [Designer] Vector2Variable coinGroupPosition;

    public void SetPosition(Vector2 place)
    {
        coinForceFieldRT.Position = new(place, 0);
        coinForceFieldRT.LocalPosition -= new Vector3(AsideInScreens * renderedScreenSize.Value.X, 0, 0);
    }

    protected override void OnCreated() => Listen(coinGroupPosition, SetPosition);

    protected override void OnDestroyed() => coinGroupPosition.Value = Vector2.Zero;
}
