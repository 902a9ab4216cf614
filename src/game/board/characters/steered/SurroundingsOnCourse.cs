namespace Lavafall;

/// Tells a steered hero what his surroundings ask of him: to crawl under a low ceiling, to stand up again, to fall.
public sealed class PlayerVisionLevelPlatformer : GameComponent
{
    const float DeepFall = 3, Scratch = 0.5f;
    /// He stands in the edge of the floor, on a slope rather deep.
    const float AboveTheFloor = 0.4f;

    [Designer] Transform mainCharacterFeet;
    [Designer] Transform standUpDetectionPoint;
    /// What he may stand on.
    [Designer] LayerMask layerMaskToCheck;
    /// What may be over him.
    [Designer] LayerMask layerMaskCheckCrawl;
    [Designer] float maxCheckingDistance = 10;
    [Designer] float distanceCheckObstacle = 0.5f;
    /// With less room over him he has to crawl.
    [Designer] float minDistanceStandUp = 2.5f;
    [Designer] float delayEachCheckVision = 0.05f;

    bool isCrawling, isFalling;

    public static event Action? playerCrouchEvent;
    public static event Action? playerStandUpEvent;
    public static event Action? playerFallEvent;

    protected override void OnCreated() => StartRoutine(Look());

    IEnumerator Look()
    {
        var wait = Wait.Seconds(delayEachCheckVision);
        while (true)
        {
            yield return wait;
            CheckCeiling();
            yield return wait;
            CheckFall();
        }
    }

    void CheckCeiling()
    {
        var isLow = Physics.Raycast(standUpDetectionPoint.Position2D, Vector2.UnitY, maxCheckingDistance,
            layerMaskCheckCrawl, out var ceiling) && ceiling.Distance > Scratch && ceiling.Distance < minDistanceStandUp;
        if (isLow == isCrawling) return;
        if (isLow && Physics.Raycast(Transform.Position2D + new Vector2(0, AboveTheFloor),
            Vector2.UnitY, distanceCheckObstacle, layerMaskCheckCrawl, out _)) return;
        isCrawling = isLow;
        (isLow ? playerCrouchEvent : playerStandUpEvent)?.Invoke();
    }

    void CheckFall()
    {
        var falls = !IsOnGround() && (isFalling || IsDeepBelow());
        if (falls == isFalling) return;
        isFalling = falls;
        (falls ? playerFallEvent : playerStandUpEvent)?.Invoke();
    }

    bool IsOnGround() => Physics.Raycast(Transform.Position2D + new Vector2(0, AboveTheFloor), -Vector2.UnitY,
        AboveTheFloor + Scratch, layerMaskToCheck, out _);

    bool IsDeepBelow() => Physics.Raycast(mainCharacterFeet.Position2D, -Vector2.UnitY, maxCheckingDistance,
        layerMaskToCheck, out var ground) && ground.Distance > DeepFall;
}
