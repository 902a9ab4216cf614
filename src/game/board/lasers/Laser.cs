using System.Linq;

namespace Lavafall;

/// Shoots a beam that kills. It goes to the first solid thing in its way, and on from every mirror there; each frame
/// anew, so that it follows what moves.
public sealed class Laser : GameComponent
{
    /// Two mirrors that face each other would throw it back and forth for ever.
    const int MostLines = 32;
    const float TimeToKill = 0.1f;

    [Designer] Transform pos1;
    /// The beam is aimed here, and ends here when it meets nothing.
    [Designer] Transform pos2;
    [Designer] SceneObject endLaserFxTemplate;
    [Designer] SceneObject destroyFxTemplate;
    [Designer] LaserLine lineTemplate;
    [Designer] ScriptableEventNoParam winLevelEvent;

    readonly List<LaserLine> lines = [];
    SceneObject glow;
    ILaserChecker? victim;

    internal bool Crosses(Vector2 from, Vector2 to) => lines.Exists(line => line.Crosses(from, to));

    /// Whether it is aimed past this place so closely. Known before the beam is there.
    internal bool IsAimedAt(Vector2 place, float near)
    {
        var (way, there) = (Vector2.Normalize(pos2.Position2D - pos1.Position2D), place - pos1.Position2D);
        return Vector2.Dot(way, there) > 0 && MathF.Abs(way.X * there.Y - way.Y * there.X) < near;
    }

    protected override void OnCreated() => Listen(winLevelEvent, GoOut);

    protected override void OnStarted()
    {
        CreateLine();
        glow = endLaserFxTemplate.Copy(Transform);
    }

    protected override void Tick()
    {
        var (from, aim) = (pos1.Position2D, pos2.Position2D);
        for (var i = 0; ; i++)
        {
            if (i == lines.Count) CreateLine();
            var line = lines[i];
            var onMirror = line.Trace(from, aim, out var hit);
            if (onMirror is { } way && i < MostLines - 1)
            {
                line.ShowGlow(endLaserFxTemplate);
                (from, aim) = (line.End, line.End + way);
                continue;
            }
            line.HideGlow();
            glow.Transform.Position2D = line.SeenEnd;
            RemoveAllLineBehind(i + 1);
            if (hit?.SceneObject.GetComponentInParent<ILaserChecker>() is { } met) Kill(met);
            return;
        }
    }

    /// What kept it from the hero is cleared away now.
    void GoOut()
    {
        Enabled = false;
        if (GetComponent<Hum>() is { } hum) hum.Enabled = false;
        foreach (var light in lines.ConvertAll(static line => line.SceneObject).Append(glow)) light.FadeAway();
        lines.Clear();
    }

    void CreateLine() => lines.Add(lineTemplate.SceneObject.Copy(Transform).GetComponent<LaserLine>()!);

    void RemoveAllLineBehind(int startIndex)
    {
        for (var i = lines.Count - 1; i >= startIndex; i--)
        {
            lines[i].SceneObject.Destroy();
            lines.RemoveAt(i);
        }
    }

    void Kill(ILaserChecker met)
    {
        if (victim != null) return;
        victim = met;
        var sparks = destroyFxTemplate.Copy(Transform.Parent);
        sparks.Transform.Position2D = glow.Transform.Position2D;
        sparks.ShowShortly();
        After(TimeToKill, () =>
        {
            if (met is EngineObject { IsDestroyed: false }) met.MeetLaser(SceneObject);
            victim = null;
        });
    }
}
