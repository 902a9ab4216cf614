namespace Lavafall.Engine.Solver;

/// An outline on a body: what touches, and what contacts and queries report.
/// It can be given another form at any time (see Shape.Forms.cs).
sealed partial class Shape
{
    Body? body;
    bool attached;
    bool enabled = true;
    bool isTrigger;
    int layer;

    /// The last body that carried it; contacts may still name a shape that has just been removed.
    public Body Body => body ?? throw new InvalidOperationException($"{this} was not added to a body yet.");

    /// What this shape belongs to; its text names the shape in error messages.
    public object? Owner { get; set; }

    /// Switched off it touches nothing. Switched on again it reports its contacts anew.
    public bool Enabled
    {
        get => enabled;
        set => Change(ref enabled, value);
    }

    /// Seen by others, but neither pushes nor is pushed.
    public bool IsTrigger
    {
        get => isTrigger;
        set
        {
            Change(ref isTrigger, value);
            body?.Reshaped();
        }
    }

    public int Layer
    {
        get => layer;
        set
        {
            if (value is < 0 or > 31) throw new ArgumentException($"{this}: a layer is 0 to 31, not {value}.");
            Change(ref layer, value);
        }
    }

    /// Of a pair the geometric mean counts: 0 on one side makes it slippery.
    public float Friction { get; set => field = Require.NotNegative(value, "friction", this); } = 0.4f;

    /// 0 to 1; of a pair the larger one counts.
    public float Bounce { get; set => field = Require.NotNegative(value, "bounce", this); }

    /// Solid contacts push only when both sides have the other's layer in both masks. They are reported all the same.
    public uint SendsForceTo { get; set; } = uint.MaxValue;
    public uint TakesForceFrom { get; set; } = uint.MaxValue;

    internal int Id { get; private set; }
    internal bool IsAttached => attached;
    internal bool IsInWorld => attached && enabled && body!.Simulated;

    /// Goes up whenever running contacts end without moving apart.
    internal int Changes { get; private set; }
    internal List<Shape>? Ignored { get; private set; }

    /// The two never touch each other while this is on.
    public void Ignore(Shape other, bool on = true)
    {
        Ignored?.Remove(other);
        other.Ignored?.Remove(this);
        if (!on) return;
        (Ignored ??= []).Add(other);
        (other.Ignored ??= []).Add(this);
    }

    public override string ToString() => Owner?.ToString() ?? $"shape of {body?.ToString() ?? "no body"}";

    internal void ForgetContacts() => Changes++;

    internal void Attach(Body to, int id)
    {
        body = to;
        Id = id;
        attached = true;
        foreach (var hull in hulls) hull.Id = to.World.NextId();
    }

    internal void Detach()
    {
        attached = false;
        ForgetContacts();
    }

    /// To be called when the shape goes for good: the others need not remember it.
    internal void IgnoreNobody()
    {
        if (Ignored == null) return;
        foreach (var other in Ignored) other.Ignored!.Remove(this);
        Ignored = null;
    }

    void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        ForgetContacts();
    }
}
