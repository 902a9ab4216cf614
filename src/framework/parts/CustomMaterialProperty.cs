using Lavafall.Engine;

namespace Orvane.LevelSystem;

/// Dyes one object without changing others that share its material.
public class CustomMaterialProperty : EngineComponent
{
    [Designer] Color color = Color.White;

    protected override void WhenCreated() => ChangeColor();

    public void ChangeColor() => Need<Renderer>().Material.Color = color;
}
