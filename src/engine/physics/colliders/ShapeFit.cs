namespace Lavafall.Engine;

/// How a shape has to be sized and turned to fit its object. Small changes wait until the object holds still,
/// so that a breathing character doesn't get new shapes all the time.
struct ShapeFit
{
    /// Objects below this scale have no shape, and stand still.
    const float SmallestScale = 0.02f;
    const float SmallChange = 0.05f;
    const float SmallShift = 0.01f;

    public ShapeFit() { }

    /// From the object's units to those of its body.
    internal Matrix3x2 ToBody { get; set; } = Matrix3x2.Identity;

    /// The one for which the shape was made.
    Matrix3x2 made = Matrix3x2.Identity;

    internal readonly bool HasChanged => ToBody != made;

    internal readonly bool HasChangedMuch
    {
        get
        {
            var change = ToBody - made;
            var size = MathF.Max(Width(made), Height(made));
            return MathF.Max(Width(change), Height(change)) > SmallChange * size
                || change.Translation.Length() > SmallShift;
        }
    }

    internal void Accept() => made = ToBody;

    /// Also false for an object that its parents have squashed askew until nothing is left between its sides.
    internal static bool HasSize(in Matrix3x2 form) =>
        MathF.Abs(form.GetDeterminant()) > SmallestScale * MathF.Max(Width(form), Height(form));
    internal static float Width(in Matrix3x2 form) => new Vector2(form.M11, form.M12).Length();
    internal static float Height(in Matrix3x2 form) => new Vector2(form.M21, form.M22).Length();
}
