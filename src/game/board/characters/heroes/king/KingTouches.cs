namespace Lavafall;

/// What kills the king when it touches him. Falling stones hurt only his head; drops and pieces of liquids have rules
/// of their own.
static class KingTouches
{
    internal static readonly DeadlyTouch[] Body =
    [
        new(ECharacterDieReason.Stun) { Layer = "Ball", Is = ArrowArcher.Hurts },
        new(ECharacterDieReason.Fire) { Layer = "Ball", Is = DeadlyTouch.PartOf<ArrowAcherSuper> },
        new(ECharacterDieReason.Fire) { Layer = "Ball", Is = DeadlyTouch.PartOf<PrincessDoppleFireball> },
        new(ECharacterDieReason.Fire) { Layer = "Fire" },
    ];

    /// After everything else that a touch of his body may mean.
    internal static readonly DeadlyTouch[] BodyAtLast = [new(ECharacterDieReason.Poison) { Tag = "Acid" }];

    internal static readonly DeadlyTouch[] Head = [new(ECharacterDieReason.Stun) { Layer = "Stone", Is = DeadlyTouch.Moves }];
}
