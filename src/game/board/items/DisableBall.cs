namespace Lavafall;

/// A ball that spawners choose when they are asked for a disabled one.
public sealed class DisableBall : Ball;
