namespace Orvane.LevelSystem;

/// Above the king in a level of several boards: what falls in flies to him, he puts it on, and the board is done, unless
/// all is lost before. The classes below say what it is.
public abstract class ArmorReceptacle : ContainerMultiPhaseLevel
{
    [Designer] KingCharacter king;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio? soundEquipArmor;
    [Designer] ScriptableEventNoParam loseLevelEvent;

    bool isItemCollected;

    protected KingOutfitModifier Outfit { get; private set; }
    protected virtual float FlightSeconds => 1;
    /// Where it belongs on him, above his middle.
    protected virtual float Height => 0;
    /// He holds it for so long.
    protected virtual float SecondsToPutOn => 0;

    protected override void Init() => Outfit = king.GetComponent<KingOutfitModifier>()
        ?? throw new InvalidOperationException($"{king.Name} can't put on what {Name} brings him; add a KingOutfitModifier.");

    protected override void OnEnabled() => Listen(loseLevelEvent, () =>
    {
        StopAllRoutines();
        CommonUtil.StopAllTweens(tweens);
    });

    protected override void OnItemDetected(SceneObject item)
    {
        if (isItemCollected) return;
        isItemCollected = true;
        tweens.Add(Tween.Position(item.Transform, king.Center.Position + new Vector3(0, Height, 0), FlightSeconds).OnComplete(() =>
        {
            if (item.GetComponent<RigidBody>() is { } body) body.Simulated = false;
            sfxPlayEvent.Play(soundEquipArmor);
            TellSolved();
            PutOn();
            if (SecondsToPutOn > 0) After(SecondsToPutOn, () => item.SetActive(false));
            else item.SetActive(false);
        }));
    }

    /// It has arrived.
    protected abstract void PutOn();
}

/// One piece, put on at once. The board ends some time after it was caught.
public abstract class SingleArmorReceptacle : ArmorReceptacle
{
    const float SecondsToEnd = 2;

    protected override void Recall() => PutOn();

    protected override void OnItemDetected(SceneObject item)
    {
        base.OnItemDetected(item);
        After(SecondsToEnd, TriggerEndPhase);
    }
}

public sealed class ContainerChestArmor : SingleArmorReceptacle
{
    protected override void PutOn() => Outfit.AddChestArmor();
}

public sealed class ContainerHelmetArmor : SingleArmorReceptacle
{
    protected override float Height => 1;

    protected override void PutOn() => Outfit.AddHelmetArmor();
}

/// All that he wears, changed in a glow. The player sees it for a moment before the board goes.
public abstract class OutfitReceptacle : ArmorReceptacle
{
    const float SecondsToAdmire = 1;

    [Designer] SceneObject? fx;

    bool isEnding;

    protected override float SecondsToPutOn => 0.5f;

    protected abstract void Change();
    protected override void Recall() => Change();

    protected override void PutOn()
    {
        fx.Alive()?.SetActive(true);
        After(SecondsToPutOn, Change);
        TriggerEndPhase();
    }

    public override void TriggerEndPhase()
    {
        if (isEnding) return;
        isEnding = true;
        After(SecondsToAdmire, EndPhase);
    }
}

public sealed class ContainerAllArmor : OutfitReceptacle
{
    protected override float FlightSeconds => 0.5f;
    protected override void Change() => Outfit.AddChestAndArmor();
}

public sealed class ContainerBaseOutfit : OutfitReceptacle
{
    protected override void Change() => Outfit.BuildBaseSkin();
}
