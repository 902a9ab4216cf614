namespace Orvane.Tracking;

/// One value that an event carries: a text, a whole number or a number with a fraction. Which of them it is belongs to
/// the event; the service refuses to mix them.
public sealed record EventParameter
{
    public EventParameter(string name, string? value) => (Name, Value) = (name, value);
    public EventParameter(string name, long value) => (Name, Value) = (name, value);
    public EventParameter(string name, double value) => (Name, Value) = (name, value);

    public string Name { get; }
    public object? Value { get; }
}
