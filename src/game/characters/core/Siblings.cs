using Lavafall.Engine;

namespace Lavafall;

/// Components that belong together on one object.
static class Siblings
{
    internal static T Need<T>(this EngineComponent one) where T : EngineComponent => one.GetComponent<T>()
        ?? throw new InvalidOperationException($"{one.Name} needs a {typeof(T).Name}; add one to its object.");
}
