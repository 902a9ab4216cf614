namespace Lavafall;

/// A potion that gives superpower to the first who touches it, friend or enemy.
public sealed class PowerUpItem : Target
{
    [Designer] SceneObject fxPowerPlayerTemplate;
    [Designer] SceneObject fxPowerEnemyTemplate;
    [Designer] ScriptableEventNoParam playerGetSuperEvent;
    [Designer] ScriptableEventNoParam enemyGetSuperEvent;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio? soundTransform;

    Vector3 playerFxAngles, enemyFxAngles;

    /// Somebody has taken it, whatever came of it.
    public bool IsUse { get; set; }

    public void OnKingGetPowerItem(KingCharacter king) => OnHeroGetPowerItem(king.SceneObject, king.Center);

    public void OnHeroGetPowerItem(SceneObject hero, Transform center) =>
        Give(fxPowerPlayerTemplate, playerFxAngles, hero, center, playerGetSuperEvent);

    public void OnEnemyGetPowerItem(Character character) =>
        Give(fxPowerEnemyTemplate, enemyFxAngles, character.SceneObject, character.Center, enemyGetSuperEvent);

    protected override void OnCreated()
    {
        base.OnCreated();
        playerFxAngles = fxPowerPlayerTemplate.Transform.EulerAngles;
        enemyFxAngles = fxPowerEnemyTemplate.Transform.EulerAngles;
    }

    /// The effect stays with the taker, turned as it was drawn, whatever way he faces.
    void Give(SceneObject fx, Vector3 angles, SceneObject taker, Transform center, ScriptableEventNoParam taken)
    {
        fx.Transform.Position = center.Position;
        fx.Transform.Parent = taker.Transform;
        fx.Transform.EulerAngles = angles;
        fx.SetActive(true);
        taken.Raise();
        sfxPlayEvent.Play(soundTransform);
        Meal.Drink(this, center);
    }
}
