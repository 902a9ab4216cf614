/*
 * Keeps the main camera on the hero with a routine that closes part of the remaining gap at each
 * step. A Boolean variable starts it when true; when false, the routine stops and the default view
 * is asked for. The stop event only ends the routine, so the camera stays where it is.
 */
namespace Orvane.LevelSystem;

/// The eye on a hero whom the player steers.
public sealed class CameraControllerLevelPlatformer : GameComponent
{
    const float PartOfWay = 0.2f, PartOfZoom = 0.1f, ZoomSettled = 0.1f;

    [Designer] PlayerRuntimeSetSO playerRuntime;
    [Designer] float cameraSpeedMultiplier = 1;
    [Designer] float timeUpdateCamera = 0.01f;
    [Designer] float startCameraOrthographicSize = Camera.RestingSize;
    /// From the hero to the middle of the view: below him the player needs room for his finger.
    [Designer] Vector2 offset;
    [Designer] BoolVariable isInLevelPlatformer;
    [Designer] ScriptableEventNoParam stopCameraFollowLevelPlatformerEvent;
    [Designer] ScriptableEventNoParam setDefaultCameraEvent;

    RoutineHandle? follow;

    protected override void OnCreated()
    {
        Listen(isInLevelPlatformer, isIn =>
        {
            if (isIn) StartFollowPlayer();
            else
            {
                StopFollowPlayer();
                // Raised after the stop, or the routine's next step would pull the camera off its
                // resting place again.
                setDefaultCameraEvent.Raise();
            }
        });
        Listen(stopCameraFollowLevelPlatformerEvent, StopFollowPlayer);
    }

    /// The hero may have come before.
    protected override void OnStarted()
    {
        if (isInLevelPlatformer.Value) StartFollowPlayer();
    }

    public void StartFollowPlayer()
    {
        // Two routines at once would both move the camera.
        StopFollowPlayer();
        if (playerRuntime.Hero.Alive() is { } hero) follow = StartRoutine(Follow(hero));
    }

    public void StopFollowPlayer() => follow?.Stop();

    public void ResetCameraLevelPlaformer() => Camera.Main!.Size = startCameraOrthographicSize;

    IEnumerator Follow(Transform hero)
    {
        var camera = Camera.Main!;
        while (hero != null)
        {
            var zoom = startCameraOrthographicSize - camera.Size;
            // A gap of 1 shrinks to 0.9, then 0.81; from 0.1 down the rest is taken at once, since
            // shares alone never quite arrive.
            camera.Size += Math.Abs(zoom) > ZoomSettled ? zoom * PartOfZoom : zoom;
            var way = hero.Position2D + offset - camera.Transform.Position2D;
            // A multiplier of 5 already covers the whole way in one step; the clamp keeps more
            // from overshooting.
            camera.Transform.Position2D += way * Math.Clamp(PartOfWay * cameraSpeedMultiplier, 0, 1);
            yield return Wait.Seconds(timeUpdateCamera);
        }
    }
}
