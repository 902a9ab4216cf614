namespace Orvane.SceneFlow;

/// What a complete room adds to the castle, so that home grows with what the player has furnished. While he furnishes the
/// room, he sees faintly what will come.
public class RoomKeepsake : GameComponent
{
    const float TimeToPop = 0.5f, Faint = 0.3f;

    [Designer] DecorRoomData room;
    [Designer] DecorContainer decorContainer;
    [Designer] SceneObject thing;
    [Designer] ScriptableEventNoParam secondEvent;

    public LocaleText Title => room.Title;

    /// The room is complete, and the player hasn't seen yet what that brings.
    public bool IsDue => room.IsGetReward && !HasCome;

    bool HasCome { get => Data.Load(Key, false); set => Data.Save(Key, value); }
    string Key => room.Guid + "keepsake";

    protected override void OnCreated()
    {
        Show();
        Listen(secondEvent, Show);
    }

    void Show()
    {
        var hasCome = HasCome;
        thing.SetActive(hasCome || DecorContainer.IsKnown && decorContainer.CurrentRoomData == room);
        foreach (var picture in thing.GetComponentsInChildren<SpriteRenderer>()) picture.Alpha = hasCome ? 1 : Faint;
    }

    public void Come()
    {
        HasCome = true;
        Show();
        var size = thing.Transform.LocalScale;
        thing.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(thing.Transform, size, new(TimeToPop) { Ease = Ease.OutBack });
    }
}
