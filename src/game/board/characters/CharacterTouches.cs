/*
 * Tables that map what touches a body, head or feet to a reason of death. Each line joins its
 * layer, tag and test by "and", and a condition left out fits everything. DeadlyTouch.Find takes
 * the first line that fits, so order decides there: something on the Ball layer under both an
 * ArrowAcherSuper and a Trap gives Fire, not Stun.
 */
namespace Lavafall;

/// What kills a character when it touches him. Power-up potions are no concern of these lines: he drinks them first.
static class CharacterTouches
{
    /// <summary>
    /// The tagged lines skip whatever is on the Ball layer; the head's have no such test.
    /// </summary>
    internal static readonly DeadlyTouch[] Body =
    [
        new(ECharacterDieReason.Fire) { Layer = "Fire" },
        new(ECharacterDieReason.Fire) { Tag = "Powered Up Bomb", Is = IsNoItem },
        new(ECharacterDieReason.Kill) { Tag = "Powered Up Acid", Is = IsNoItem },
        new(ECharacterDieReason.Stun) { Layer = "Ball", Is = DeadlyTouch.PartOf<HammerKing> },
        new(ECharacterDieReason.Stun) { Layer = "Ball", Is = ArrowArcher.Hurts },
        new(ECharacterDieReason.Fire) { Layer = "Ball", Is = DeadlyTouch.PartOf<ArrowAcherSuper> },
        new(ECharacterDieReason.Fire) { Layer = "Ball", Is = DeadlyTouch.PartOf<PrincessDoppleFireball> },
        new(ECharacterDieReason.KillBySuperman) { Layer = "Ball", Is = Carries<SupermanPowerBall> },
        new(ECharacterDieReason.Stun) { Layer = "Ball", Is = DeadlyTouch.PartOf<Trap> },
        new(ECharacterDieReason.Stun) { Layer = "Ball", Is = IsGas },
    ];

    /// <summary>
    /// The Stone line spares a dynamic body at speed 1 or less, but a stone without a dynamic body
    /// counts as moving. From the chest line on no layer is named, so these fit on any.
    /// </summary>
    internal static readonly DeadlyTouch[] Head =
    [
        new(ECharacterDieReason.Fire) { Layer = "Fire" },
        new(ECharacterDieReason.Stun) { Layer = "Stone", Is = DeadlyTouch.Moves },
        new(ECharacterDieReason.Fire) { Tag = "Powered Up Bomb" },
        new(ECharacterDieReason.Kill) { Tag = "Powered Up Acid" },
        new(ECharacterDieReason.Stun) { Is = Carries<ChestPuzzleItem> },
        new(ECharacterDieReason.Stun) { Is = ArrowArcher.Hurts },
        new(ECharacterDieReason.Fire) { Is = DeadlyTouch.PartOf<ArrowAcherSuper> },
        new(ECharacterDieReason.Fire) { Is = DeadlyTouch.PartOf<PrincessDoppleFireball> },
        new(ECharacterDieReason.Stun) { Is = DeadlyTouch.PartOf<Trap> },
    ];

    /// Body and head alike, after the lines above. All that fit count, and acid.
    internal static readonly DeadlyTouch[] Anywhere =
    [
        new(ECharacterDieReason.Kill) { Tag = "Knife" },
        new(ECharacterDieReason.Fire) { Is = static touched => Element(touched) == EBallType.Fire },
        new(ECharacterDieReason.Freeze) { Is = static touched => Element(touched) is EBallType.Ice or EBallType.Glacier },
    ];

    /// <summary>
    /// The tag must be on the touched object itself, while the pin may be a parent.
    /// </summary>
    internal static readonly DeadlyTouch[] Feet =
    [
        new(ECharacterDieReason.Fire) { Tag = "PinFire", Is = DeadlyTouch.PartOf<PinFire> },
        new(ECharacterDieReason.Freeze) { Tag = "PinIce", Is = DeadlyTouch.PartOf<PinIce> },
    ];

    /// <summary>
    /// Null without a fluid on the object itself, and null fits neither fire nor ice.
    /// </summary>
    static EBallType? Element(SceneObject touched) => touched.GetComponent<IFluid>()?.GetFluidType();
    static bool IsNoItem(SceneObject touched) => touched.Layer != BoardLayers.Ball;
    static bool IsGas(SceneObject touched) => touched.GetComponentInParent<Ball>() is { Type: EBallType.Gas };
    /// <summary>
    /// Looks only at the touched object, unlike PartOf, which also searches its parents.
    /// </summary>
    static bool Carries<T>(SceneObject touched) where T : class => touched.GetComponent<T>() != null;
}
