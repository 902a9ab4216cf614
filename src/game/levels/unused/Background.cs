namespace Orvane.SceneFlow;

/// The picture behind a level. It can be changed, and darkened while something else matters.
public class Background : GameComponent
{
    static readonly Color dimmed = new(0.5f, 0.5f, 0.5f, 1);

    [Designer] SpriteRenderer spriteRender;
    [Designer] SpriteRenderer fade;
    [Designer] List<Sprite> bgs = [];

    public List<Sprite> BGs => bgs;
    public SpriteRenderer SpriteRender => spriteRender;

    public void UpdateSprite(Sprite sprite) => spriteRender.Sprite = sprite;
    public void UpdateSpriteByIndex(int index) => UpdateSprite(bgs[index]);

    /// An unknown name changes nothing.
    public void UpdateSpriteByString(string name)
    {
        if (bgs.Find(sprite => sprite.Name == name) is { } found) UpdateSprite(found);
    }

    public void Fade() => spriteRender.Color = dimmed;

    /// Everything below this sorting order.
    public void Fade(int sortingOrder)
    {
        fade.SceneObject.SetActive(true);
        fade.SortingOrder = sortingOrder;
    }
}
