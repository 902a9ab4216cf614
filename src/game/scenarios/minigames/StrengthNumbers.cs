namespace Lavafall;

// Numbers that say how strong somebody is, and how much stronger a thing makes him.

/// The number itself, with its sign. It fades when the level ends; a lost one has been photographed by then.
public sealed class StrengthNumberUI : GameComponent
{
    [Designer] Text strengthText;
    [Designer] float fadeDuration = 0.3f;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;

    protected override void OnCreated()
    {
        Listen(winLevelEvent, Hide);
        Listen(loseLevelEvent, () => After(LossPhoto.SecondsUntilTaken, Hide));
    }

    public void DisplayStrength(int strength) => strengthText.Value = $"{strength}";
    public void Hide() => Tween.Alpha(Need<BoardCanvas>(), 0, fadeDuration);
}

/// On the king, and on the enemy with whom he measures himself.
public sealed class CharacterStrength : GameComponent
{
    [Designer] StrengthNumberUI strengthNumberUI;
    [Designer] int initialStrength;

    public int Strength { get; set; }

    protected override void OnCreated()
    {
        Strength = initialStrength;
        strengthNumberUI.DisplayStrength(Strength);
    }
}

/// On a thing that makes the king stronger. It goes when the level ends; after a loss with its number, as it is on the photo.
public sealed class ItemStrength : GameComponent
{
    const float SecondsToGo = 0.2f;

    /// In the order in which things are drawn.
    const int BehindFigures = 16;

    [Designer] StrengthNumberUI strengthNumberUI;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] int strength;

    public int Strength => strength;

    /// It has come to somebody who has eaten, and nobody will have it.
    public bool IsLeft { get; private set; }

    protected override void OnCreated()
    {
        strengthNumberUI.DisplayStrength(strength);
        Listen(winLevelEvent, DisableItem);
        Listen(loseLevelEvent, () => After(LossPhoto.SecondsUntilTaken, DisableItem));
    }

    /// What it would have given doesn't count any more, and it hides nobody.
    public void Leave()
    {
        if (IsLeft) return;
        IsLeft = true;
        strengthNumberUI.Hide();
        Need<SpriteRenderer>().SortingOrder = BehindFigures;
    }

    public void DisableItem()
    {
        Need<RigidBody>().Simulated = false;
        SceneObject.ShrinkAway(SecondsToGo);
    }
}

/// Somebody's reach for such things. He takes the first that come to him, until he has had enough.
public sealed class CollisionItemWithStrength : GameComponent
{
    [Designer] CharacterStrength characterStrength;
    [Designer] StrengthNumberUI strengthNumberUI;

    [Designer] int bites = 1;

    public bool IsFull => bites <= 0;

    /// Somebody has eaten, or left something.
    public static event Action? levelStrengthNumberItemPickedEvent;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Transform.Parent?.SceneObject.GetComponent<ItemStrength>() is not { IsLeft: false } item) return;
        if (IsFull)
        {
            item.Leave();
            levelStrengthNumberItemPickedEvent?.Invoke();
            return;
        }
        bites--;
        characterStrength.Strength += item.Strength;
        strengthNumberUI.DisplayStrength(characterStrength.Strength);
        item.DisableItem();
        levelStrengthNumberItemPickedEvent?.Invoke();
    }
}
