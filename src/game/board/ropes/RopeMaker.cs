/*
 * Turns a designer's path into a chain of hinged links. AfterFieldsLoaded refuses values from
 * which no rope can be laid, and OnCreated calls CreateRope only where there is no link yet.
 * CreateRope smooths the path; LayLinks walks along it and has Lay copy one template after another
 * and hinge it to the link before. Then Fix holds the ends, Hang ties on the load, and the Rope
 * above, if there is one, is told of the result.
 */
namespace Lavafall;

/// Lays the links of a rope along a path when the board is made: each is hinged to the one before, the first and the
/// last are held by the board as designers say. What hangs from the rope is named, because it stands beside it: a cut
/// copies all that stands below the rope.
public sealed class RopeMaker : GameComponent, IFieldHooks
{
    public enum FixEndType { Free, Fixed, Pivotable }

    /// <summary>
    /// The floor for 1 + spacing. At a spacing of -1 the factor would otherwise be 0, distance
    /// would never grow and LayLinks would not return.
    /// </summary>
    const float SmallestSpacing = 0.1f;

    [Designer] Vector2 end1 = new(-1, 0);
    [Designer] Vector2 end2 = new(1, 0);
    [Designer] FixEndType fixEnd1 = FixEndType.Pivotable;
    [Designer] FixEndType fixEnd2 = FixEndType.Pivotable;
    [Designer] List<Vector2> midPoints = [];
    /// <summary>
    /// Worked out in RopePath: 0.5 gives up to 2 passes over corners that turn by more than about
    /// 42 degrees, 0.125 or less gives none.
    /// </summary>
    [Designer] float smoothness;
    [Designer] float scale = 1;
    /// Between two links, in parts of their length.
    [Designer] float spacing;
    [Designer] Vector2 jointAngleLimits = new(-10, 10);
    /// Used in turn.
    [Designer] List<SceneObject> ropeNodeTemplates = [];
    /// Hangs from the last link.
    [Designer] RigidBody? load;

    /// <summary>
    /// Builds a new list, so Smooth can move and insert points in it without changing midPoints.
    /// </summary>
    public List<Vector2> AllLocalPoints => [end1, .. midPoints, end2];

    /// The copy that a cut makes has its links already; they aren't active before it is on the stage.
    protected override void OnCreated()
    {
        if (SceneObject.GetComponentInChildren<RopeNode>(includeInactive: true) == null) CreateRope();
    }

    public void CreateRope()
    {
        foreach (var old in SceneObject.GetComponentsInChildren<RopeNode>()) old.SceneObject.DestroyNow();
        var factor = MathF.Max(1 + spacing, SmallestSpacing);
        var links = LayLinks(RopePath.Smooth(AllLocalPoints, smoothness), factor);
        // There is a first link in any case, since the walk starts at distance 0. When it is also
        // the last, fixEnd2 isn't used.
        Fix(links[0], fixEnd1, links[0].LeftEnd);
        if (links.Count > 1) Fix(links[^1], fixEnd2, links[^1].RightEnd);

        var rope = SceneObject.GetComponentInParent<Rope>();
        if (rope is RopeCharacter holding) holding.HangOn(links[^1]);
        // A load named here wins over the rope's character. RopeCharacter.LetGo finds the
        // character's hinge again by the body given to HangOn.
        var hung = load.Alive() ?? (rope as RopeCharacter)?.Character?.GetComponent<RigidBody>();
        if (hung != null) Hang(hung, links[^1]);
        if (rope == null) return;
        rope.CarriesLoad = hung != null;
        rope.NodeLineLengthFactor = factor * scale;
        rope.RefreshVisuals();
        rope.SetLineWidth(scale);
    }

    /// <summary>
    /// The walk measures distance from the start of the current segment to the middle of the next
    /// link. From (-1, 0) to (1, 0) with lengths of 0.6, middles lie at 0, 0.6, 1.2 and 1.8; 2.4 is
    /// past the end, so four links come back.
    /// </summary>
    List<RopeNode> LayLinks(List<Vector2> points, float factor)
    {
        var links = new List<RopeNode>();
        var (segment, distance, lastLength) = (0, 0f, 0f);
        while (true)
        {
            var template = ropeNodeTemplates[links.Count % ropeNodeTemplates.Count];
            var length = factor * scale * template.GetComponent<RopeNode>()!.Length;
            if (links.Count > 0) distance += (lastLength + length) / 2;
            while (segment < points.Count - 1 && distance > Vector2.Distance(points[segment], points[segment + 1]))
                distance -= Vector2.Distance(points[segment], points[++segment]);
            if (segment >= points.Count - 1) return links;
            var before = links.Count > 0 ? links[^1] : null;
            links.Add(Lay(template, points[segment], points[segment + 1], distance, before, factor));
            lastLength = length;
        }
    }

    RopeNode Lay(SceneObject template, Vector2 from, Vector2 to, float distance, RopeNode? before, float factor)
    {
        var link = template.Copy(Transform).GetComponent<RopeNode>()!;
        var way = to - from;
        link.Transform.LocalPosition = Vector2.Lerp(from, to, Math.Clamp(distance / way.Length(), 0, 1)).ToVector3();
        link.Transform.LocalEulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
        link.Transform.LocalScale = new(scale);
        if (before == null) return link;
        var hinge = link.SceneObject.AddComponent<HingeJoint>();
        hinge.ConnectedBody = before.Body;
        hinge.Limits = jointAngleLimits;
        // Anchors are in the link's own units, to which its scale already applies, so only factor
        // is added. On a straight stretch both anchors then meet in one place.
        hinge.Anchor = link.LeftEnd * factor;
        hinge.ConnectedAnchor = before.RightEnd * factor;
        return link;
    }

    static void Fix(RopeNode link, FixEndType how, Vector2 end)
    {
        if (how == FixEndType.Free) return;
        // ConnectedBody is left unset: by that RopeNode.GetFixedType tells the board's hold from a
        // hinge between links.
        Joint joint = how == FixEndType.Fixed
            ? link.SceneObject.AddComponent<FixedJoint>() : link.SceneObject.AddComponent<HingeJoint>();
        joint.Anchor = end;
    }

    static void Hang(RigidBody hung, RopeNode last)
    {
        var hinge = hung.SceneObject.AddComponent<HingeJoint>();
        hinge.ConnectedBody = last.Body;
        hinge.ConnectedAnchor = last.RightEnd;
        // Taken from where both stand now, so the load keeps its place instead of being pulled to
        // the rope's end.
        hinge.Anchor = hung.Transform.InverseTransformPoint(last.Transform.TransformPoint(last.RightEnd));
        hung.SceneObject.AddComponent<HangingLoad>().Link = last;
    }

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (scale <= 0) Refuse($"a scale of {scale} would lay links without end. Make it larger than 0.");
        if (ropeNodeTemplates.Count == 0) Refuse("ropeNodeTemplates names no link to make a rope of.");
        // Mid points count too: end1 may equal end2 if the path goes elsewhere in between.
        if (AllLocalPoints.TrueForAll(point => point == end1))
            Refuse($"its path is one point, {end1}. Move end1 or end2.");
        foreach (var template in ropeNodeTemplates)
            if (template.GetComponent<RopeNode>() is not { Length: > 0 })
                Refuse($"{template.Name} in ropeNodeTemplates is no link with a nodeLength above 0.");

        static void Refuse(string why) => throw new InvalidOperationException(why);
    }
}
