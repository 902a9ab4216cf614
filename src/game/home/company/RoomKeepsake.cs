namespace Orvane.SceneFlow;

/// What a complete room adds to the castle, so that home grows with what the player has furnished.
public class RoomKeepsake : GameComponent
{
    const float TimeToPop = 0.5f;

    [Designer] DecorRoomData room;
    [Designer] SceneObject thing;

    /// What the king says of it.
    [Designer] public readonly LocaleText words;

    /// The room is complete, and the player hasn't seen yet what that brings.
    public bool IsDue => room is { IsGetReward: true, HasAdded: false };

    protected override void OnCreated()
    {
        thing.SetActive(room.HasAdded);
        // Complete since before the king got something to wear for it
        if (room is { IsGetReward: true, gift: { Value.isUnlocked: false } missed }) missed.Unlock();
    }

    public void Come()
    {
        room.HasAdded = true;
        thing.SetActive(true);
        var size = thing.Transform.LocalScale;
        thing.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(thing.Transform, size, new(TimeToPop) { Ease = Ease.OutBack });
    }
}
