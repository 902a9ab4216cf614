namespace Quenbys.Analytics;

/// What an older client knew of this player. Zero sessions, like a missing value, means that it didn't know.
sealed record LegacyState(string? UserId = null, long SessionNumber = 0, long? FirstOpen = null)
{
    internal bool IsComplete => UserId != null && SessionNumber > 0 && FirstOpen != null;

    /// These values, and the older ones where there is none.
    internal LegacyState Fallback(LegacyState older) => new(
        UserId ?? older.UserId, SessionNumber > 0 ? SessionNumber : older.SessionNumber, FirstOpen ?? older.FirstOpen);
}
