using System.Globalization;

namespace Lavafall;

/// What shows over somebody in the endless brawl: his hit points, and a number that floats up with each hit.
public sealed class CharacterUI : GameComponent
{
    const float Rise = 2, TimeToRise = 0.5f, TimeToRead = 0.3f, TimeToFade = 0.5f, Darkening = 0.2f;

    [Designer] LazyHealthBar lazyHealthBar;
    [Designer] Text damageText;

    readonly List<Tween> tweens = [];
    Vector3 place;
    Color color;

    public void OnEnemyHit(float damage, float remainingHpRatio)
    {
        lazyHealthBar.Alive()?.UpdateHealthBar(remainingHpRatio);
        ShowDamage(damage);
    }

    /// A new number begins where every number begins, also when the last one is still on its way.
    public void ShowDamage(float damage)
    {
        CommonUtil.StopAllTweens(tweens);
        tweens.Clear();
        var label = damageText.Transform;
        (label.LocalPosition, damageText.Color) = (place, color);
        damageText.Value = damage.ToString(CultureInfo.InvariantCulture);
        damageText.SceneObject.SetActive(true);
        tweens.Add(Tween.LocalPositionY(label, place.Y + Rise, TimeToRise));
        tweens.Add(Tween.Custom(1, 0, new(TimeToFade) { StartDelay = TimeToRead }, Fade, damageText)
            .OnComplete(() => damageText.SceneObject.SetActive(false)));
    }

    protected override void OnCreated()
    {
        (place, color) = (damageText.Transform.LocalPosition, damageText.Color);
        damageText.SceneObject.SetActive(false);
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    void Fade(float left) =>
        damageText.Color = new(color.R, Math.Max(color.G - Darkening * (1 - left), 0), color.B, left);
}

/// Hit points and strength of somebody in the endless brawl.
public sealed class CharacterStat
{
    public delegate CharacterStat GetCharacterStatAction();

    public float FullHP { get; set; }
    public float HP { get; set; }
    public float Damage { get; set; }
    public float AttackSpeed { get; set; }

    public static CharacterStat GetBasicCharacterStat() => new() { FullHP = 100, HP = 100, Damage = 10, AttackSpeed = 2 };

    /// Below 0 when the hit was more than enough.
    public static float GetRemainingHpRatio(float damage, float currentHp, float fullHp) => (currentHp - damage) / fullHp;
}
