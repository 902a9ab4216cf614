using Lavafall.Engine.Drawing;

namespace Lavafall.Engine.Animation;

/// A skin as designers write it: the pictures it is made of, the later ones on top. Parts go by their names.
public sealed class SkinDesign
{
    [Designer] readonly string name = "";
    [Designer] readonly Sprite[] wear = [];

    /// Parts of the figure that don't show below it: the crown under a hat.
    [Designer] readonly string[] hides = [];

    public SkinDesign() { }
    public SkinDesign(string name, params Sprite[] wear) => (this.name, this.wear) = (name, wear);

    public string Name => name;
    public Sprite[] Wear => wear;
    public string[] Hides => hides;
}
