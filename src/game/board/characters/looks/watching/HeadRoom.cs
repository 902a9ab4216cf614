using Lavafall.Engine.Drawing;

namespace Lavafall;

/// Keeps a figure out of walls and pins, and off the boulder that leans on him and whom he meets, however he leans, recoils, turns or falls:
/// he is drawn beside his own place, as far as he needs. Under a low ceiling he bends his knees, also at the top of a hop. His body stays
/// where it is. Whoever begins in a narrow cell is a little smaller than others, from then on.
public sealed partial class HeadRoom : GameComponent
{
    const float Air = 0.27f, AirAbove = 0.16f, Most = 0.8f, Haste = 9, Least = 0.003f, LowestCrouch = 0.72f, Slimmest = 0.88f;

    /// Who falls glides away from a wall: a leap in mid-air would be seen.
    const float HasteInFall = 40;

    /// Whoever is smaller is on his way through a portal.
    const float Smallest = 0.5f;

    /// As fast falls who has lost his footing.
    const float Falling = 2;

    /// Per second, when he has put down his arms.
    const float Calm = 1.5f;

    /// For a wall, or of who has come down on his friend.
    const float MostAside = 1.3f;

    /// From his place to the sides of his boots, and from his hat to a wall.
    const float Boots = 0.55f, Touch = 0.07f;

    /// The cosine of how far a head hangs at most on somebody who doesn't fall.
    const float Upright = 0.75f;

    [Designer] SkeletalAnimation figure;

    [PerGame] static readonly List<HeadRoom> all = [];

    Figure? owner;
    RigidBody? body;
    BeforeStones? stones;
    Limbs limbs;
    int head;
    /// Of the head; with its hat it may be wider.
    Vector2 middle, half;
    bool isFitted;
    float top, crouch = 1;
    /// In the world, and in the figure's place within its owner, who turns round and shrinks with all that is in him.
    float shift, applied;
    /// Where there is room for all of him as he lies.
    Leeway lying = new(float.NegativeInfinity, float.PositiveInfinity);
    /// From his place to both sides of all that is seen of him, but his weapon.
    Leeway reach;

    internal static List<HeadRoom> All => all;

    /// With its hat, as it is seen now.
    internal Rect Head
    {
        get
        {
            var (hat, chin, cheek) = (InWorld(middle.X, top), InWorld(middle.X, middle.Y - half.Y), InWorld(middle.X + half.X, top));
            return Rect.Around((hat + chin) / 2, Vector2.Abs(hat - chin) + 2 * Vector2.Abs(cheek - hat));
        }
    }

    /// Between these two is all that is seen of him, but his weapon.
    internal (float First, float Last) Seen => (Transform.Position.X + shift + reach.Left, Transform.Position.X + shift + reach.Right);

    /// Its middle, cheeks, brow and chin, and the hat.
    internal Vector2[] Face
    {
        get
        {
            var (cheek, brow) = (half.X * 0.7f, half.Y / 2);
            return [InWorld(middle.X, middle.Y), InWorld(middle.X - cheek, middle.Y), InWorld(middle.X + cheek, middle.Y),
                InWorld(middle.X, middle.Y - brow), InWorld(middle.X, middle.Y + brow), InWorld(middle.X, (middle.Y + brow + top) / 2)];
        }
    }

    /// One can't read his face: a pin, or the stone that has struck him down, lies before it.
    internal bool IsHidden => owner is { IsDead: true } && Array.Exists(Face, static place => Physics.OverlapPoint(place, Layers.Mask("Stone", "Pin")) != null);

    /// On his back, away from the blow: 1 to the right, -1 to the left, and 0 when nobody has struck him down.
    internal float FallsTo => IsStruck ? -owner!.Ahead.X : 0;

    /// With his arms thrown up.
    internal bool Rejoices => owner is Enemy { State: ECharacterState.WIN };

    /// He comes to lie with so much room on both sides. His head may need some of it, but not more.
    internal void LieWith(float roomLeft, float roomRight) => lying = new(-roomLeft, roomRight);

    protected override void OnCreated()
    {
        (owner, body, stones) = (GetComponent<Figure>(), GetComponent<RigidBody>(), GetComponent<BeforeStones>());
        (head, limbs) = (figure.Asset.Data.FindBone("head"), new(figure, ["head", .. Limbs.Hats, "hair", "skirt", "cape"]));
        if (Limbs.AreaOf(figure, "head") is not { } face) Enabled = false;
        else
        {
            var whole = face;
            foreach (var hat in Limbs.Hats)
                if (Limbs.AreaOf(figure, hat) is { } area) whole = whole.Encapsulate(area);
            (middle, half, top) = (new(whole.Center.X, face.Center.Y), new(whole.Size.X / 2, face.Size.Y / 2), whole.Max.Y);
        }
    }

    protected override void OnEnabled() => all.Add(this);
    protected override void OnDisabled() => all.Remove(this);

    /// Away from a wall at once, and back when there is room again.
    protected override void LateTick()
    {
        var unit = figure.Transform.Parent!.ToWorld.M11;
        if (MathF.Abs(unit) < Smallest) return;
        Apply(unit);
        if (Time.Now >= nextLook) Look(InWorld(middle.X, middle.Y).Y);
        var back = 1 - MathF.Exp(-Haste * Time.Delta);
        var free = BetweenWalls(back);
        shift += (free.Nearest(shift) - shift) * (IsFalling ? 1 - MathF.Exp(-HasteInFall * Time.Delta) : 1);
        // Who is struck falls where he is seen, but nobody comes down on his friend.
        var aside = IsLying ? shift : free.Nearest(AsideFromOthers());
        if (!IsStruck || aside * shift <= 0 || MathF.Abs(aside) > MathF.Abs(shift))
            shift += (aside - shift) * (MathF.Abs(aside) > MathF.Abs(shift) && !liesBesideHer && !stepsBack ? 1 : back);
        Apply(unit);
        var height = owner is { IsDead: false } ? Height() : 1;
        if (MathF.Abs(height - crouch) < Least) return;
        var next = crouch + (height - crouch) * (height < crouch ? 1 : back);
        figure.Transform.LocalScale *= new Vector3(1, next / crouch, 1);
        crouch = next;
    }

    /// What matters most comes first: a floor below him, his boots, his head with all that he wears on it, and then his arms, hair and cape.
    Leeway BetweenWalls(float back)
    {
        var (x, head) = (Transform.Position.X, Head);
        Reach();
        var free = new Leeway(-MostAside, MostAside).Then(IsStruck ? lying : Floor(back)).Then(Leeway.Between(leftBelow, rightBelow, x - Boots, x + Boots));
        // Beside somebody who stands, a low wall ends below his head.
        if (IsStruck || IsFalling) free = free.Then(Leeway.Between(leftBelow, rightBelow, head.Min.X - shift, head.Max.X - shift, inMiddle: true));
        if (IsLying) return free;
        // A pin only covers him, a wall cuts him: he doesn't sway into it in a narrow pit. Mourners keep their capes out of it.
        Keep(leftWall, rightWall, inMiddle: owner is { IsDead: false });
        Keep(leftPin, rightPin, inMiddle: false);
        return free;

        void Keep(float left, float right, bool inMiddle) => free = free
            .Then(Leeway.Between(left, right, head.Min.X - shift - Touch, head.Max.X - shift + Touch, inMiddle))
            .Then(Leeway.Between(left, right, x + reach.Left, x + reach.Right));
    }

    /// Who stands beside it steps back onto it, and doesn't leap: at the top of a slope it suddenly ends sooner.
    Leeway Floor(float back)
    {
        var next = shift + (floor.Nearest(shift) - shift) * back;
        return new(MathF.Min(floor.Left, next), MathF.Max(floor.Right, next));
    }

    /// As far as both need, with some air between them.
    float AsideFromOthers()
    {
        if (!isFitted) Fit();
        var (head, most) = (Head, liesBesideHer ? MostAside : Most);
        return Math.Clamp(Leeway.Between(left, right, head.Min.X - shift - Air, head.Max.X - shift + Air).Nearest(0), -most, most);
    }

    /// Arms that he has put down count for a moment yet: nobody sways with them.
    void Reach()
    {
        var (seen, x, rest) = (limbs.Reach(), Transform.Position.X + shift, Calm * Time.Delta);
        reach = new(MathF.Min(seen.Left - x, reach.Left + rest), MathF.Max(seen.Right - x, reach.Right - rest));
    }

    bool IsStruck => owner is { IsDead: true, OnlyMourns: false };
    bool IsFalling => body is { Simulated: true } && body.Velocity.Y < -Falling;
    bool IsLying => IsStruck && !(owner is KingCharacter && IsFalling) && figure.GetSkeleton().BonePlace(head).M22 <= Upright;

    void Apply(float unit)
    {
        if (applied == shift / unit) return;
        figure.Transform.LocalPosition += new Vector3(shift / unit - applied, 0, 0);
        applied = shift / unit;
    }

    /// The share of it that fits below the ceiling.
    float Height()
    {
        var (feet, hat) = (figure.Transform.Position.Y, InWorld(middle.X, top).Y);
        return Math.Clamp((ceiling - AirAbove - feet) * crouch / MathF.Max(hat - feet, Chest), LowestCrouch, 1);
    }

    Vector2 InWorld(float x, float y) => figure.Transform.TransformPoint(Vector2.Transform(new(x, y), figure.GetSkeleton().BonePlace(head)));

    void Fit()
    {
        isFitted = true;
        var (forHead, forAll) = ((right - left) / 2 - Air, rightPin - leftPin - Touch);
        var size = Math.Clamp(MathF.Min(forHead / (half.X * MathF.Abs(figure.Transform.WorldScale.X)), forAll / (reach.Right - reach.Left)), Slimmest, 1);
        figure.Transform.LocalScale *= new Vector3(size, size, 1);
    }
}
