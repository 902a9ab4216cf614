namespace Lavafall;

/// Marks a stone that is to be pushed to its place.
public sealed class Stone : GameComponent;
