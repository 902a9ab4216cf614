namespace Lavafall;

/// A rock that only cracks open: what comes out of it decides the level.
public sealed class RockTap : TapProgressObject;
