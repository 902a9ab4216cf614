namespace Orvane.SceneFlow;

/// Keeps the layers of an elemental pin as long as each other: only the element's own picture needs a size.
public class AutoFixSizeSprite : GameComponent
{
    [Designer] SpriteRenderer nomalModel;
    [Designer] SpriteRenderer eleModel;
    [Designer] SpriteRenderer glow;
    [Designer] ParticleSystem fx;

    public void UpdateSetting()
    {
        Log.Info("AutoFixSizeSprite OnValidate", this);
        var size = eleModel.Size;
        eleModel.Transform.LocalPosition = Vector3.Zero;
        foreach (var layer in (ReadOnlySpan<SpriteRenderer>)[nomalModel, glow])
        {
            layer.Transform.LocalPosition = Vector3.Zero;
            layer.Size = size;
        }
        fx.Transform.LocalPosition = new(size.X / 2 + 0.5f, 0, 0);
        fx.ShapeSize = new(size.X - 1, 1);
    }

    protected override void OnStarted() => UpdateSetting();
}
