using Lavafall.Engine;

namespace Lavafall;

// Somebody whom a story tells apart. They do nothing by themselves.

public sealed class CurseDoll : EngineComponent;
public sealed class InspectorDaughter : EngineComponent;
public sealed class InspectorDaughter2 : EngineComponent;
