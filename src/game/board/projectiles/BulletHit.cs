namespace Orvane.SceneFlow;

// What a bullet leaves where it hits.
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
}
