using Lavafall.Engine;

namespace Orvane.LevelSystem;

/// Moves the place to which coins fly in a level to the counter that the popup of a won level brings with it.
public class GameplayScreenUIHelper : EngineComponent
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

    protected override void WhenCreated() => Listen(coinGroupPosition, SetPosition);

    protected override void WhenDestroyed() => coinGroupPosition.Value = Vector2.Zero;
}
