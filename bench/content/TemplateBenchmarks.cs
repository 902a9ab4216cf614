/*
 * Writes a small content folder of its own, starts a game on it, and measures reading a template
 * apart from making objects of it. The JSON in WriteBoard names the component classes at the end
 * and their fields, so both must change together. The folder is deleted after the game has been
 * disposed of.
 */
using System.Text;
using Lavafall.Engine;

namespace Lavafall.Bench;

/// Making a board of 100 objects, each with three components, from its template.
public static class TemplateBenchmarks
{
    [Benchmark("content")]
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        WriteBoard(folder);
        using (var game = new Runtime(new() { ContentFolder = folder, DataFolder = folder }))
        {
            Benchmarks.Measure("content: read a template of 100 objects", 100, () =>
            {
                // Released again in the same run, so that the next one has to read the template
                // anew.
                game.Content.Template("board");
                game.Content.Release("board");
            });
            Benchmarks.Measure("content: make and destroy 100 objects", 300, () =>
            {
                // The first of the warm-up runs also has to read the template, which was released
                // above; the measured ones come after it.
                Content.Make("board").DestroyNow();
                game.Steps.RunStarts();              // forgets those that were to be started
            });
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The board itself and its children drop0 to drop98 make 100 objects. The children lie at x =
    /// 0 to 98, and each uses the template drop, which brings the three components.
    /// </summary>
    static void WriteBoard(string folder)
    {
        var text = new StringBuilder("""{ "children": {""");
        for (var i = 0; i < 99; i++) text.Append($$"""{{(i > 0 ? "," : "")}} "drop{{i}}": { "use": "drop", "at": [{{i}}, 0] }""");
        File.WriteAllText(Path.Combine(folder, "board.json"), text + "} }");
        File.WriteAllText(Path.Combine(folder, "drop.json"), """
            { "SampleBody": { "mass": 0.5, "velocity": [1, 2] }, "SampleShape": { "body": ".", "points": [[0, 0], [1, 0]] },
              "SampleLook": { "color": "#FF8800", "frames": [{ "picture": "a" }, { "picture": "b" }] } }
            """);
    }
}

/// <summary>
/// The template sets mass and velocity; the other fields aren't mentioned in it.
/// </summary>
class SampleBody : Component
{
    [Designer] public float mass, damping, gravity = 1;
    [Designer] public Vector2 velocity;
    [Designer] public bool frozen;
}

class SampleShape : Component
{
    [Designer] public SampleBody body;
    [Designer] public Vector2[] points = [];
    [Designer] public float friction = 0.3f, bounce;
}

class SampleLook : Component
{
    [Designer] public Color color;
    [Designer] public int order;
    [Designer] public string sprite = "";
    [Designer] public List<SampleFrame> frames = [];
}

/// <summary>
/// Not a component but a plain object inside a list: the template gives two of them, with a picture
/// and without seconds.
/// </summary>
class SampleFrame
{
    [Designer] public string picture = "";
    [Designer] public float seconds = 0.1f;
}
