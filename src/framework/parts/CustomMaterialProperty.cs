namespace Orvane.LevelSystem;

/// Dyes one object without changing others that share its material.
public class CustomMaterialProperty : GameComponent
{
    [Designer] Color color = Color.White;

    protected override void OnCreated() => ChangeColor();

    public void ChangeColor() => Need<Renderer>().Material.Color = color;
}
