namespace Lavafall;

// Somebody whom a story tells apart. They do nothing by themselves.

public sealed class CurseDoll : GameComponent;
public sealed class InspectorDaughter : GameComponent;
public sealed class InspectorDaughter2 : GameComponent;
