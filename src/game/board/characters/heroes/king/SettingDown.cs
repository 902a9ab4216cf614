namespace Lavafall;

/// What comes down on the king's head doesn't stay there when it is what he has longed for: he puts it on the floor beside him,
/// before him if there is room. And he stays neither on a chest, nor on a princess's head or right before her.
static class SettingDown
{
    const float Waist = 1, Lid = 0.8f, Low = 0.4f, Seconds = 0.38f;

    /// So near, one of them hides the other.
    const float TooNear = 1.1f;

    /// From middle to middle, and half the width of what needs the place: a chest, or he himself.
    static readonly (float Away, float HalfWidth) thingBesideHim = (1.55f, 0.8f), heBesideIt = (1.3f, 0.5f);

    internal static void Beside(KingCharacter king, RigidBody thing)
    {
        var feet = king.Transform.Position2D;
        if (thing.Transform.Position.Y < feet.Y + Waist || FindPlace(feet, king.Ahead, thingBesideHim) is not { } place) return;
        king.Face(place.X > feet.X);
        // It touches nobody on its way through his hands.
        thing.Simulated = false;
        Tween.PositionX(thing.Transform, place.X, (Seconds, Ease.OutQuad));
        Tween.PositionY(thing.Transform, place.Y, (Seconds, Ease.InQuad)).OnComplete(() => thing.Simulated = true);
    }

    /// To the floor beside her when he has come down on her or stands before her.
    internal static void StepOff(KingCharacter king, Princess princess)
    {
        var (feet, place) = (king.Transform.Position2D, princess.Transform.Position2D);
        if (feet.Y >= place.Y + Waist || MathF.Abs(feet.X - place.X) <= TooNear) StepBeside(king, place);
    }

    internal static void StepOff(KingCharacter king, ChestPuzzleItem chest)
    {
        var place = chest.Transform.Position2D;
        if (king.Transform.Position.Y >= place.Y + Lid) StepBeside(king, place);
    }

    /// On his side if there is room.
    static void StepBeside(KingCharacter king, Vector2 place)
    {
        if (FindPlace(place, new(king.Transform.Position.X < place.X ? -1 : 1, 0), heBesideIt) is not { } floor) return;
        king.Go(floor.X, Seconds);
        king.Face(place.X > floor.X);
    }

    static Vector2? FindPlace(Vector2 feet, Vector2 ahead, (float, float) room) => PlaceAt(feet, ahead, room) ?? PlaceAt(feet, -ahead, room);

    static Vector2? PlaceAt(Vector2 feet, Vector2 side, (float Away, float HalfWidth) room)
    {
        var solid = Layers.Mask("Ground", "Pin", "Stone");
        if (Physics.Raycast(feet + new Vector2(0, Low), side, room.Away + room.HalfWidth, solid, out _)) return null;
        return Physics.Raycast(feet + side * room.Away + new Vector2(0, Low), -Vector2.UnitY, 2 * Low, solid, out var floor) ? floor.Point : null;
    }
}
