/*
 * On creation, shows a randomly drawn sprite on a renderer, even an inactive one; the list needs
 * an entry.
 */
using Lavafall.Engine.Drawing;

namespace Orvane.SceneFlow;

/// Looks a little different each time.
public class RandomSprite : GameComponent
{
    [Designer] List<Sprite> sprites;

    protected override void OnCreated() =>
        SceneObject.GetComponentInChildren<SpriteRenderer>(includeInactive: true)!.Sprite =
            sprites[Dice.Range(0, sprites.Count)];
}
