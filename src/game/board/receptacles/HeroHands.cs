namespace Lavafall;

// What the player lets fall to a hero who stands below, and what the hero does with it.

/// The explorer takes holy water, and holds it ready.
public sealed class ContainerHolyWater : Container
{
    [Designer] PlayerLevelHome player;

    protected override void OnCompleteMoveBall(Ball ball)
    {
        ball.SceneObject.SetActive(false);
        player.TakeHolyWater();
    }
}

/// The detective takes a flashlight, and the dark opens before him.
public sealed class ContainerFlashlight : Container
{
    [Designer] PlayerLevelNormal player;
    [Designer] LightController lightController;

    protected override void OnCompleteMoveBall(Ball ball)
    {
        ball.SceneObject.SetActive(false);
        lightController.PointTheFlashLight(ball, player);
    }
}

/// The detective takes a camera, and a photo with it.
public sealed class ContainerCamera : Container
{
    [Designer] PlayerLevelNormal player;

    protected override void OnCompleteMoveBall(Ball ball)
    {
        ball.SceneObject.SetActive(false);
        player.TakePhoto();
    }
}
