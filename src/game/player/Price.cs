namespace Orvane.SceneFlow;

/// What things cost in the home scenes.
static class Price
{
    /// Answered when there is nothing left to buy: no balance reaches it.
    internal const int OutOfReach = 1_000_000_000;
}
