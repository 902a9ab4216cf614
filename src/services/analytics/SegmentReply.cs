using System.Text.Json;

namespace Orvane.Tracking;

/// To which group of players this one belongs, and how often ads may come.
sealed record SegmentReply(string? RealtimeSegment, string? RealtimeVariant, SegmentReply.Intervals? Config)
{
    internal sealed record Intervals(float IntervalSeconds, float IntervalLevels);

    static readonly JsonSerializerOptions options = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    internal static SegmentReply? Read(string json) => JsonSerializer.Deserialize<SegmentReply>(json, options);
}
