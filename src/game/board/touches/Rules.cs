/*
 * Holds the table of reactions between things on a board and deals it out by kind. When the class
 * is first used, its static constructor sorts the rows into one RuleBook for each bit of Kind.
 * Whoever is touched asks Of for the book of its own kind and calls Follow on it, which tries the
 * rows in the order they have here. The conditions in When are asked just before their row is
 * carried out, so they see what earlier rows have done. The table and the books are shared by the
 * whole board and keep nothing about a single touch.
 */
using static Lavafall.Kind;
using static Lavafall.Traces;
using Death = Orvane.SceneFlow.ECharacterDieReason;

namespace Lavafall;

/// Who meets whom on a board, and what follows for the first of the two; the other one has rows of its own. Of several that
/// fit, all are followed from above, until it is gone or dead.
static class Rules
{
    /// In units a second.
    const float Still = 1;

    /// <summary>
    /// Order matters where two rows fit. ColliePuppy2 touching Acid dies of Kill, because its row
    /// stands above the plain Acid row; any other Body fails that When and goes on to Stun. Several
    /// kinds joined in One or Other mean any of them. Without Traces a row leaves nothing, whatever
    /// Leaves, Burns or Hisses say, since Never is the default. Each side has its own row, so when
    /// lava meets water the rock comes from Lava's row alone. IsBlow wants more than 1 unit a
    /// second of a Dynamic body: at exactly 1, the Heavy rows don't apply.
    /// </summary>
    static readonly Rule[] all =
    [
        // Drops and pieces
        new(Lava, IcePin) { Vanishes = true, Traces = Sometimes, Hisses = true },
        new(Lava, Water) { Vanishes = true, Traces = Sometimes, Leaves = Rock, Hisses = true },
        new(Lava, Rock) { Vanishes = true, Traces = Sometimes, Leaves = Rock, Hisses = true },
        new(Lava, Glacier) { Vanishes = true, TakesOther = true, Traces = Sometimes, Hisses = true },
        new(Lava, Treasure) { When = Target.IsTooMuch, TakesOther = true, Burns = true, Traces = Always, Hisses = true, Then = LavaCollision.LoseTreasure },
        new(Lava, Item) { When = Target.IsTooMuch, TakesOther = true, Burns = true, Traces = Sometimes, Hisses = true, Then = LavaCollision.Burn },
        new(Lava, Hero) { When = KingScald.IsTooMuch, Kills = Death.Fire },

        new(Water, FirePin) { Vanishes = true },
        new(Water, IcePin) { Vanishes = true, Traces = Always, Leaves = Ice, Hisses = true },
        new(Water, Lava) { Vanishes = true },
        new(Water, Rock) { Vanishes = true, Traces = SometimesOrEqual, Leaves = Rock, ShowsOnlyPieces = true },
        new(Water, Glacier) { Vanishes = true, Traces = Always, Leaves = Ice, Hisses = true },

        new(Ice, Water) { Vanishes = true, Traces = Sometimes, Leaves = Ice, Hisses = true },
        new(Ice, Lava) { Vanishes = true, Traces = Sometimes, Leaves = Ice, Hisses = true },
        new(Ice, Rock) { Vanishes = true, Traces = Sometimes, Leaves = Ice, Hisses = true },
        new(Ice, Glacier) { Vanishes = true, Traces = Sometimes, Leaves = Ice, Hisses = true },
        new(Ice, Hero) { When = KingScald.IsTooMuch, Kills = Death.Freeze },

        new(Glacier, Hero) { Kills = Death.Freeze },
        new(Rock, Hero) { Kills = Death.Stun },

        // What they spoil, and what they are good for
        new(Item, Lava) { When = Target.IsTooMuch, Vanishes = true, Burns = true, Traces = SometimesOrEqual,
            Then = static touch => Sinking.Show(touch.As<BallCollision>().GetComponent<Ball>()!) },
        new(Quest, Lava) { Vanishes = true, Burns = true, Traces = Always, Then = static touch => touch.As<QuestItem>().LoseLevel() },
        new(FirePin, Water) { Then = static touch => touch.As<PinFire>().PutOut(1, touch.Place) },
        new(FirePin, Glacier) { When = static touch => touch.Other.ActiveInHierarchy,
            Then = static touch => touch.As<PinFire>().Melt(touch) },
        new(FirePin, Item) { Then = static touch => touch.As<PinFire>().Burn(touch.Other) },
        new(IcePin, Lava) { Then = static touch => touch.As<PinIce>().CountHit(1) },
        new(Pet, Heavy) { When = IsBlow, Then = static touch => touch.As<Dog>().Lose() },
        new(Hearth, Water) { TakesOther = true, Then = static touch => touch.As<WaterPlace>().Take(touch.Other) },
        new(Explosive, FirePin | IcePin) {
            Then = static touch => touch.As<Bomb>().DoExplode(touch.Other.GetComponent<IBomber>()) },

        // Who dies of what
        new(Body | Head | KingBody | Explorer, Hazard) { Dies = Death.Stun },
        new(Body | Head, Heat | Lava | Flames | BurningArrow | Fireball) { Dies = Death.Fire },
        new(Head | HeroHead | Detective, Heavy) { When = IsBlow, Dies = Death.Stun },
        new(Body | Head, StrongAcid | Knife) { Dies = Death.Kill },
        new(Body, Hammer) { Turns = true, Dies = Death.Stun },
        new(Body, Arrow | Fumes) { Dies = Death.Stun },
        new(Head, Chest | Arrow) { Dies = Death.Stun },
        new(Body, PowerBlow) { Dies = Death.KillBySuperman },
        new(Body, SwordBlow) { Dies = Death.Kill },
        new(Body | Head, Ice | Glacier) { Dies = Death.Freeze },
        new(Body | Head, Acid) { When = static touch => touch.One is ColliePuppy2, Dies = Death.Kill },
        new(Body | Head, Acid) { Dies = Death.Stun },
        new(Feet, FirePin) { Dies = Death.Fire },
        new(Feet, IcePin) { Dies = Death.Freeze },

        new(KingBody, Arrow) { Dies = Death.Stun },
        new(KingBody, Knife) { Turns = true, Dies = Death.Kill },
        new(KingBody, Heat | BurningArrow | Fireball) { Dies = Death.Fire },
        new(KingBody, Fumes) { Dies = Death.Gas },
        new(KingBody, Acid | StrongAcid) { Turns = true, Dies = Death.Poison },

        new(Explorer, Fumes) { Dies = Death.Gas },
        new(Explorer | Detective, Heat | Lava) { Dies = Death.Fire },
        new(Explorer, Acid) { Turns = true, Dies = Death.Poison },
        new(Explorer, StrongAcid) { Turns = true, Dies = Death.PoweredUpPoisonRangedAttack },
        new(Explorer, Flames) { Dies = Death.PoweredUpMeleeAttack },
        new(Explorer, Knife) { Turns = true, Dies = Death.Stabbed },
    ];

    /// By the bits of Kind.
    static readonly RuleBook[] books = new RuleBook[64];

    /// <summary>
    /// Field initialisers run before this body, so the table is complete here. Of looks up a book
    /// by the highest bit, so it must be asked for a single kind: Body | Head would give the rows
    /// of Head only.
    /// </summary>
    static Rules()
    {
        // A row goes into the book of every bit in its One: Body | Head lands in books 57 and 58.
        // FindAll keeps the order of the table, on which Follow relies. A bit without rows gets an
        // empty book, which cares for nothing and answers false, so Of never returns null.
        for (var bit = 0; bit < books.Length; bit++)
            books[bit] = new(Array.FindAll(all, row => ((ulong)row.One >> bit & 1) != 0));
    }

    /// Those of one kind.
    internal static RuleBook Of(Kind one) => books[System.Numerics.BitOperations.Log2((ulong)one)];

    /// What lies or hangs still does no harm, and neither does what can't fall.
    static bool IsBlow(Touch touch) => touch.Other.GetComponentInParent<RigidBody>() is { } body
        && (body.Type != BodyType.Dynamic || body.ImpactVelocity.Length() > Still);
}
