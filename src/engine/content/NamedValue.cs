namespace Lavafall.Engine;

/// An asset that is a plain value. A template writes its name where a number is needed, "coins": "@coins_of_win", and
/// designers find the number by that name.
public interface INamedValue
{
    object? Value { get; }
}
