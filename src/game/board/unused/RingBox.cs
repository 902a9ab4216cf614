namespace Lavafall;

/// A ring box that can be shown open.
public sealed class RingBox : GameComponent
{
    [Designer] SpriteRenderer m_model;
    [Designer] Sprite m_spriteChange;
    [Designer] SceneObject LightFx;

    public void ChangeSprite()
    {
        m_model.Sprite = m_spriteChange;
        LightFx.SetActive(false);
    }
}
