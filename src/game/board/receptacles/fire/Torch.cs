/*
 * Two lights trade places: while the torch burns, torchLight is up and playerLight is down, and
 * PutOut swaps them back at once. Requests come through Take, KingCharacterState's event and
 * ThrowTorch, and meet in LightUpTorch, which drops repeats and calls Light or PutOut after a
 * short delay. AssignPlayer waits for a living king and hangs the torch on him; ThrowTorch gives
 * it back to its first parent as a physical body. TorchSpawner copies its template afresh at level
 * start, so the state of one try doesn't reach the next.
 */
namespace Lavafall;

/// The king's torch in a dark level. It waits for him, goes into his hand, and lights up or goes out when it is told.
/// When he is lost, it flies away, if it has ever burnt.
public sealed class Torch : GameComponent
{
    const float Delay = 0.1f;

    [Designer] PointLight torchLight;
    /// What can be seen without the torch.
    [Designer] PointLight playerLight;
    [Designer] float lightRange = 4;
    [Designer] float lightAngle = 90;
    [Designer] float lightIntensity = 1;
    [Designer] float playerLightIntensity = 0.6f;
    [Designer] ParticleSystem fireFx;
    [Designer] float fireFxScaleUpDuration = 0.3f;
    [Designer] float lightUpDuration = 0.5f;
    [Designer] Vector2 forceThrowTorch = new(1, 5);
    [Designer] float torqueThrowTorch = 30;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] ScriptableEventBool lightUpTorchEvent;
    [Designer] PlayerRuntimeSetSO playerRuntime;

    SpriteRenderer look;
    RigidBody body;
    Collider? ownCollider;
    Transform? spawner;
    Vector3 firePlace;
    float fireScale;
    /// <summary>
    /// isLightUp is what was last asked for and runs ahead of the lights by Delay; wasLit stays
    /// true once set.
    /// </summary>
    bool isLightUp, wasLit;

    protected override void OnCreated()
    {
        (look, body, ownCollider) = (Need<SpriteRenderer>(), Need<RigidBody>(), GetComponent<Collider>());
        (firePlace, fireScale) = (fireFx.Transform.LocalPosition, fireFx.Transform.LocalScale.X);
        // Kept before AssignPlayer changes the parent, so that a thrown torch no longer moves with
        // the king.
        spawner = Transform.Parent;
        Show(false);
        // In the hand the fire sits at the centre and keeps only its depth; ThrowTorch restores
        // firePlace.
        fireFx.Transform.LocalPosition = firePlace with { X = 0, Y = 0 };
        fireFx.Transform.LocalScale = default;
    }

    protected override void OnEnabled()
    {
        Listen(lightUpTorchEvent, Take);
        Listen(loseLevelEvent, ThrowTorch);
        KingCharacterState.lightUpTorchEvent += LightUpTorch;
        Slime2.throwTorchEvent += ThrowTorch;
    }

    protected override void OnDisabled()
    {
        // Both events are static and would go on calling a torch that is gone.
        KingCharacterState.lightUpTorchEvent -= LightUpTorch;
        Slime2.throwTorchEvent -= ThrowTorch;
    }

    protected override void OnStarted()
    {
        // The range is the distance times the tangent of half the angle: 4 at 90 degrees gives 4,
        // at 120 about 6.9.
        torchLight.ShineFromTheFront(lightRange, lightAngle);
        torchLight.Intensity = 0;
        playerLight.Intensity = playerLightIntensity;
        StartRoutine(AssignPlayer());
    }

    IEnumerator AssignPlayer()
    {
        while (playerRuntime.KingCharacter.Alive() == null) yield return null;
        // Without body parts the torch stays under its spawner.
        if (playerRuntime.KingCharacter!.GetComponent<KingCharacterBodyPart>() is not { } parts) yield break;
        Transform.Parent = parts.Torch;
        Transform.LocalPosition = default;
    }

    /// What the king does later decides whether it burns: he holds it up when he stands and walks.
    void Take(bool isTorchOn)
    {
        // Must precede LightUpTorch, which sets wasLit: after it, this test would fail even for
        // the first lighting.
        if (isTorchOn && !wasLit)
            playerRuntime.KingCharacter.Alive()?.GetComponent<KingCharacterState>()?.SetTorchState();
        LightUpTorch(isTorchOn);
    }

    public void LightUpTorch(bool isTorchOn)
    {
        if (isTorchOn == isLightUp) return;
        isLightUp = isTorchOn;
        wasLit |= isTorchOn;
        After(Delay, isTorchOn ? Light : PutOut);
    }

    public void ThrowTorch()
    {
        if (!wasLit) return;
        Show(true);
        fireFx.Transform.LocalPosition = firePlace;
        LightUpTorch(false);
        Transform.Parent = spawner;
        body.AddImpulse(forceThrowTorch);
        body.AddTorque(torqueThrowTorch);
    }

    void Light()
    {
        fireFx.Play();
        Tween.Scale(fireFx.Transform, fireScale, fireFxScaleUpDuration);
        Fade(torchLight, lightIntensity);
        Fade(playerLight, 0);
    }

    void PutOut()
    {
        // Fades that still run would write over the values set below.
        Tween.StopAll(fireFx.Transform);
        Tween.StopAll(torchLight);
        Tween.StopAll(playerLight);
        fireFx.Transform.LocalScale = default;
        torchLight.Intensity = 0;
        playerLight.Intensity = playerLightIntensity;
    }

    /// <summary>
    /// The light is also the tween's target, by which PutOut finds and stops its fade.
    /// </summary>
    void Fade(PointLight light, float to) =>
        Tween.Custom(light.Intensity, to, (lightUpDuration, Ease.Linear), value => light.Intensity = value, light);

    /// As a thing of its own, beside the king.
    void Show(bool isThing)
    {
        look.Enabled = body.Enabled = isThing;
        if (ownCollider != null) ownCollider.Enabled = isThing;
    }
}

/// Gives each try a torch of its own.
public sealed class TorchSpawner : GameComponent
{
    [Designer] SceneObject torchTemplate;
    [Designer] ScriptableEventNoParam startLevelEvent;

    SceneObject? torch;

    protected override void OnCreated() => Listen(startLevelEvent, SpawnTorch);

    void SpawnTorch()
    {
        torch.Alive()?.DestroyNow();
        torch = torchTemplate.Copy(Transform);
    }
}
