namespace Orvane.SceneFlow;

/// What a complete room adds to the castle, so that home grows with what the player has furnished.
public class Keepsake : GameComponent
{
    const float TimeToPop = 0.5f;

    [Designer] DecorRoomData room;
    [Designer] SceneObject thing;

    public LocaleText Title => room.Title;

    /// The room is complete, and the player hasn't seen yet what that brings.
    public bool IsDue => room.IsGetReward && !HasCome;

    bool HasCome { get => Data.Load(Key, false); set => Data.Save(Key, value); }
    string Key => room.Guid + "keepsake";

    protected override void OnCreated() => thing.SetActive(HasCome);

    public void Come()
    {
        HasCome = true;
        thing.SetActive(true);
        var size = thing.Transform.LocalScale;
        thing.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(thing.Transform, size, new(TimeToPop) { Ease = Ease.OutBack });
    }
}
