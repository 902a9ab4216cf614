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

    /// On its way past another number, or a sign, it doesn't show its own: the two would cover each other.
    const float SecondsToPass = 0.12f, Moving = 0.5f;
    static readonly Vector2 sizeOfNumber = new(1.6f, 1.1f);

    [Designer] StrengthNumberUI strengthNumberUI;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] int strength;

    readonly List<Transform> words = [];
    BoardCanvas number;
    RigidBody body;

    public int Strength => strength;

    /// It has come to somebody who has eaten, and nobody will have it.
    public bool IsLeft { get; private set; }

    protected override void OnCreated()
    {
        strengthNumberUI.DisplayStrength(strength);
        Listen(winLevelEvent, DisableItem);
        Listen(loseLevelEvent, () => After(LossPhoto.SecondsUntilTaken, DisableItem));
    }

    protected override void OnStarted()
    {
        (number, body) = (strengthNumberUI.SceneObject.Need<BoardCanvas>(), Need<RigidBody>());
        var scenes = Runtime.Current.Scenes;
        foreach (var other in scenes.FindAll<StrengthNumberUI>())
            if (other != strengthNumberUI) words.Add(other.Transform);
        foreach (var sign in scenes.FindAll<SignArea>()) words.Add(sign.Transform);
        if (IsPassing()) number.Alpha = 0;              // a sign has just made it
    }

    protected override void LateTick()
    {
        if (!IsLeft && body.Simulated) number.Alpha = Math.Clamp(number.Alpha + (IsPassing() ? -1 : 1) * Time.Delta / SecondsToPass, 0, 1);
    }

    bool IsPassing()
    {
        if (body.Velocity.LengthSquared() < Moving * Moving) return false;
        foreach (var word in words)
            if (word.Alive() is { SceneObject.ActiveInHierarchy: true } other
                && Vector2.Abs(other.Position2D - number.Transform.Position2D) is var way && way.X < sizeOfNumber.X && way.Y < sizeOfNumber.Y) return true;
        return false;
    }

    /// What it would have given doesn't count any more.
    public void Leave()
    {
        if (IsLeft) return;
        IsLeft = true;
        strengthNumberUI.Hide();
    }

    public void DisableItem()
    {
        Need<RigidBody>().Simulated = false;
        SceneObject.ShrinkAway(SecondsToGo);
    }
}

/// Somebody's reach for such things. He takes the first that come to him, until he has had enough or is struck down.
public sealed class CollisionItemWithStrength : GameComponent
{
    [Designer] CharacterStrength characterStrength;
    [Designer] StrengthNumberUI strengthNumberUI;

    [Designer] int bites = 1;

    Figure? eater;

    public bool IsFull => bites <= 0;

    /// Somebody has eaten, or left something.
    public static event Action? levelStrengthNumberItemPickedEvent;

    protected override void OnCreated() => eater = SceneObject.GetComponentInParent<Figure>();

    protected override void OnTriggerEnter(Collider other)
    {
        if (eater is { IsDead: true } || other.Transform.Parent?.SceneObject.GetComponent<ItemStrength>() is not { IsLeft: false } item) return;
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
        if (IsFull) LeaveCopiesOf(item);
        levelStrengthNumberItemPickedEvent?.Invoke();
    }

    /// Which a sign has made of it, and which still fall: their numbers would cover the eater's.
    static void LeaveCopiesOf(ItemStrength eaten)
    {
        foreach (var other in Runtime.Current.Scenes.FindAll<ItemStrength>())
            if (other != eaten && other.Strength == eaten.Strength) other.Leave();
    }
}
