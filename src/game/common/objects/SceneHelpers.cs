using System.Globalization;
using Lavafall.Engine;
using Lavafall.Engine.Particles;

namespace Orvane.SceneFlow;

// Objects, colliders, sounds, colours and numbers.
public static partial class CommonUtil
{
    /// The bullet carries the effect of its hit as its first child. That stays behind where the bullet goes out.
    public static void HandleOnBulletHit(SceneObject bullet, Transform hitPoint, Action callback)
    {
        var effect = bullet.Transform.Children[0];
        effect.SceneObject.GetComponent<ParticleSystem>()!.Play();
        effect.Parent = bullet.Transform.Parent;
        effect.Position = new(hitPoint.Position.X, hitPoint.Position.Y + 0.5f, effect.Position.Z);
        bullet.SetActive(false);
        callback();
    }

    public static void ResetTransform(Transform target)
    {
        target.Position = Vector3.Zero;
        target.EulerAngles = Vector3.Zero;
        target.LocalScale = Vector3.One;
    }

    /// What the main camera sees, in world units.
    public static Vector2 GetScreenSizeInWorld()
    {
        var height = 2 * (Camera.Main.Alive()?.Size ?? Camera.RestingSize);
        return new(height * Screen.Width / Screen.Height, height);
    }

    public static void EnableCollider(Collider collider) => collider.Enabled = true;
    public static void DisableCollider(Collider collider) => collider.Enabled = false;
    public static Action DisableColliderAction(Collider collider) => () => collider.Enabled = false;

    public static bool IsLayerMaskContain(LayerMask layerMask, int layer) => layerMask.Contains(layer);

    public static void StopAllSound(List<AudioHandle>? sounds, ScriptableEventAudioHandle? stopSoundEvent)
    {
        if (sounds == null || stopSoundEvent == null) return;
        foreach (var sound in sounds) stopSoundEvent.Raise(sound);
    }

    /// From "RRGGBB" or "RRGGBBAA", without a leading #.
    public static Color GetColorFromHex(string hex)
    {
        if (hex.Length < 6) throw new FormatException("Needs a string with a length of at least 6");
        return new(Part(0), Part(2), Part(4), hex.Length < 8 ? 1 : Part(6));

        float Part(int at) =>
            byte.Parse(hex.AsSpan(at, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture) / 255f;
    }

    /// Halves go to the even neighbour.
    public static float Round(float value, int digits)
    {
        var shift = MathF.Pow(10, digits);
        return MathF.Round(value * shift) / shift;
    }

    /// Only the designers' tools have a log to clear.
    public static void ClearLog() { }
}
