namespace Lavafall;

/// What comes down on the king's head doesn't stay there when it is what he has longed for: he puts it on the floor beside him,
/// before him if there is room.
static class SettingDown
{
    const float Waist = 1, Away = 1.55f, HalfWidth = 0.8f, Low = 0.4f, Seconds = 0.38f;

    internal static void Beside(KingCharacter king, RigidBody thing)
    {
        var feet = king.Transform.Position2D;
        if (thing.Transform.Position.Y < feet.Y + Waist || FindPlace(feet, king.Ahead) is not { } place) return;
        king.Face(place.X > feet.X);
        // It touches nobody on its way through his hands.
        thing.Simulated = false;
        Tween.PositionX(thing.Transform, place.X, (Seconds, Ease.OutQuad));
        Tween.PositionY(thing.Transform, place.Y, (Seconds, Ease.InQuad)).OnComplete(() => thing.Simulated = true);
    }

    static Vector2? FindPlace(Vector2 feet, Vector2 ahead) => PlaceAt(feet, ahead) ?? PlaceAt(feet, -ahead);

    static Vector2? PlaceAt(Vector2 feet, Vector2 side)
    {
        var solid = Layers.Mask("Ground", "Pin", "Stone");
        if (Physics.Raycast(feet + new Vector2(0, Low), side, Away + HalfWidth, solid, out _)) return null;
        return Physics.Raycast(feet + side * Away + new Vector2(0, Low), -Vector2.UnitY, 2 * Low, solid, out var floor) ? floor.Point : null;
    }
}
