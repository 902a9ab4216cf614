/*
 * Places a range, a ray and a scanner sensor among walls and records the names that they raise
 * through the shared "seen" event. A sensor that has told what it found keeps quiet until the
 * "pulse" event is raised. The tests therefore run frames, compare the list, pulse and compare
 * again.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Parts;

public class SensorTests : IDisposable
{
    /// <summary>
    /// The settings that the sensors share, pasted into their definitions. Those strings start with
    /// two dollar signs, so single braces stay plain JSON and only double ones insert a value.
    /// </summary>
    const string Common = """ "layer": "Default", "source": ".", "detectedEvent": "@seen", "pulseEvent": "@pulse" """;

    readonly TestGame game = new(
        ("wall", """{ "BoxCollider": { "size": [1, 1] } }"""),
        ("range", $$"""
            { "CircleCollider": { "radius": 1 },
              "RangeSensor2D": { {{Common}}, "radius": 2, "center": "center", "raycastRate": 3 },
              "children": { "center": { "at": [3, 0] } } }
            """),
        ("ray", $$"""
            { "RaySensor2D": { {{Common}}, "range": 10, "direction": "Right", "sensorNumber": 3, "radius": 2,
                               "start": "middle", "stopAfterFirstHit": true },
              "children": { "middle": {} } }
            """),
        ("blade", $$"""
            { "ScannerSensor2D": { {{Common}}, "raycastType": ["Horizontal"], "start": "handle", "end": "tip" },
              "children": { "handle": {}, "tip": { "at": [0, 3] } } }
            """),
        ("assets", """{ "seen": { "ScriptableEventSceneObject": {} }, "pulse": { "ScriptableEventNoParam": {} } }"""));
    readonly List<string> seen = [];

    public SensorTests() =>
        Content.Asset<ScriptableEventSceneObject>("seen").OnRaised += found => seen.Add(found.Name);

    public void Dispose() => game.Dispose();

    static Transform Wall(string name, float x, float y)
    {
        var wall = Content.Make("wall");
        wall.Name = name;
        wall.Transform.Position = new(x, y, 0);
        return wall.Transform;
    }

    void Pulse() => Content.Asset<ScriptableEventNoParam>("pulse").Raise();

    [Fact]
    public void Range_tells_each_collider_once_for_each_pulse()
    {
        // The sensor's circle has its centre at x = 3 and reaches from 1 to 5. This wall covers
        // 3.5 to 4.5, while the far one begins at 8.5.
        Wall("near", 4, 0);
        Wall("far", 9, 0);
        Content.Make("range");
        game.Frames(2);
        // Two frames are too few for a report. The ten that follow bring exactly one, as a
        // collider already told is not repeated before a pulse.
        Assert.Empty(seen);
        game.Frames(10);
        Assert.Equal(["near"], seen);
        Pulse();
        game.Frames(3);
        Assert.Equal(["near", "near"], seen);
    }

    [Fact]
    public void Stopping_sensor_tells_the_whole_scan()
    {
        foreach (var (name, y) in ((string, float)[])[("low", -2), ("high", 2), ("middle", 0), ("between", 1)])
            Wall(name, 5, y);
        Content.Make("ray");
        game.Frames();
        // The order is that of the scan, from top to bottom, not that in which the walls were
        // made. The wall between is filtered out, so the test leaves open whether it is seen.
        Assert.Equal(["high", "middle", "low"], seen.FindAll(name => name != "between"));
        // Stands in front of the middle wall, but the sensor stopped after the scan with its first
        // hit and looks again only after a pulse.
        Wall("late", 3, 0);
        game.Frames(5);
        Assert.DoesNotContain("late", seen);
        Pulse();
        game.Frames();
        Assert.Contains("late", seen);
    }

    [Fact]
    public void Scanner_sees_what_it_jumps_over()
    {
        Wall("crossed", 5, 0);
        var blade = Content.Make("blade").Transform;
        game.Frames(2);
        Assert.Empty(seen);
        // One frame carries the blade from x = 0 to 10, past a wall that covers 4.5 to 5.5. It
        // touches the wall at neither end, so the way between has to be searched.
        blade.Position = new(10, 0, 0);
        game.Frames();
        Assert.Equal(["crossed"], seen);

        blade.Position = new(0, 0, 0);
        // The jump back was made before the pulse took effect, and it is not searched: the wall is
        // not told again.
        Pulse();
        game.Frames(3);
        Assert.Single(seen);
    }
}
