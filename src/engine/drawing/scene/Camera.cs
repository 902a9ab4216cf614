using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// The eye on the board. Its object's place is the middle of the picture. The first one switched on is `Main`.
public sealed class Camera : Component
{
    /// Half the height of the board.
    public const float RestingSize = 9.6f;

    [PerGame] static readonly List<Camera> all = [];
    [Designer] float size = RestingSize;
    [Designer] Color background = new(0.06f, 0.03f, 0.1f);
    Vector2 leaning;
    float nearer;

    public static Camera? Main => all.Count > 0 ? all[0] : null;

    /// Half the height of what it sees, in world units.
    public float Size
    {
        get => size;
        set => size = value > 0 ? value
            : throw new ArgumentOutOfRangeException(nameof(value), value, $"The camera {Name} must see something.");
    }

    /// So many times its usual way it stands off. All that comes nearer or goes away does so from there, but the scenery keeps its size.
    public float Distance { get; set; } = 1;

    public Color Background { get => background; set => background = value; }
    internal static Color MainBackground => Main?.Background ?? Color.Black;

    /// How far the picture lies from its place, in view units. The eye itself stays where it is, and with it all that is only
    /// drawn anew when the eye moves.
    internal Vector2 Jolt { get; private set; }

    /// The picture shakes, so far in world units, and comes to rest.
    public void Shake(Vector2 strength, float seconds) => Tween.Shake(new(strength * ViewFit.UnitsPerWorldUnit, 0), seconds, 10,
        way => Jolt += new Vector2(way.X, way.Y), this);

    /// The picture comes nearer to a place by this share, while that stays where it is seen. The eye itself stays, and whoever moves
    /// it goes on.
    public void Lean(Vector2 to, float share) => (leaning, nearer) = (to, share);

    /// From the world to view units, which run downwards from the left top corner of the scene.
    internal Matrix3x2 ToView => View(Vector2.Lerp(Transform.Position2D, leaning, nearer), Transform.Turn, size * (1 - nearer) * Distance);

    /// A scene without a camera is seen as by a resting one.
    internal static Matrix3x2 MainToView => Main?.ToView ?? View(default, 0, RestingSize);

    /// What a camera at this place sees.
    internal static Matrix3x2 View(Vector2 at, float turn, float size)
    {
        var scale = ViewFit.Height / 2 / size;
        return Matrix3x2.CreateTranslation(-at) * Matrix3x2.CreateRotation(-turn * Angles.ToRadians)
            * new Matrix3x2(scale, 0, 0, -scale, ViewFit.Width / 2, ViewFit.Height / 2);
    }

    /// Screen positions count from the left bottom corner of the game's picture.
    public Vector2 WorldToScreen(Vector2 world)
    {
        var view = Vector2.Transform(world, ToView);
        return new(view.X, ViewFit.Height - view.Y);
    }

    public Vector2 ScreenToWorld(Vector2 screen) => ToWorld(screen, ToView);

    /// Where on the board a finger is, also in a scene without a camera.
    internal static Vector2 TouchToWorld(Vector2 screen) => ToWorld(screen, MainToView);

    static Vector2 ToWorld(Vector2 screen, in Matrix3x2 toView)
    {
        Matrix3x2.Invert(toView, out var back);
        return Vector2.Transform(new(screen.X, ViewFit.Height - screen.Y), back);
    }

    protected internal override void OnEnabled() => all.Add(this);
    protected internal override void OnDisabled() => all.Remove(this);
}
