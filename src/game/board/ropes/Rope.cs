using System.Linq;

namespace Lavafall;

/// A chain of links that hangs something from the board. It draws itself as one line through its links. A cut makes two
/// ropes of it: this one keeps the end, with all that hangs there, and a copy keeps the beginning.
public class Rope : GameComponent, IMove
{
    const float WeightlessMass = 0.01f;

    /// What is left on a load that has come down falls over once; it would swing round and round.
    const float Limpness = 20;

    /// A rope that carries something heavy is straight once its ends are so far apart, in parts of its length.
    const float Slack = 0.93f, Taut = 0.97f;

    const float WidthOfTwang = 0.12f, SecondsOfTwang = 0.3f, TwangsToAndFro = 3;

    [Designer] LineRenderer? lr;
    /// For ropes that something lies on: fills the gaps that open between links.
    [Designer] bool generateStrechBridgeColliders;
    /// Otherwise each link shows its own picture.
    [Designer] bool useLineRenderer = true;
    [Designer] float lineWidthMultiplier = 0.5f;
    /// No piece gets shorter.
    [Designer] int shortestNodeCount = 1;
    [Designer] float nodeLineLengthFactor = 0.5f;
    /// Shows where to cut; gone with the first cut.
    [Designer] SceneObject? hand;
    /// The player has cut one, in whatever level.
    [Designer] BoolVariable? hasCutRopes;
    /// The frayed end on both sides of a cut.
    [Designer] SceneObject? cutEnd;
    [Designer] Audio? soundCut;
    [Designer] protected ScriptableEventAudio sfxPlayEvent;

    readonly List<RopeNode> nodes = [];
    bool isCutRope, isCutInThisPress;
    float twang;

    /// Any of them has been cut.
    public static event Action? ropeCutEvent;

    /// Its links weigh nothing, and it takes no more cuts.
    public bool isFadingOut { get; private set; }

    /// It has been cut, or is what a cut has left of another.
    public bool IsComplete { get; private set; }

    /// Whole, and a finger can cut it.
    public virtual bool CanBeCut => !IsComplete;
    bool IMove.IsLeft => CanBeCut;
    Grip IMove.Grip => Grip.Cut;

    /// It is cut in the middle.
    SceneObject IMove.Target => GetNodes() is { Count: > 0 } links ? links[links.Count / 2].SceneObject : SceneObject;

    bool IMove.Do(Vector2 finger) =>
        GetNodes().MinBy(link => Vector2.DistanceSquared(link.Transform.Position2D, finger))?.CutByMouse(new(finger, 0), isLastElement: true) == true;

    /// Until it is cut.
    internal bool CarriesLoad { private get; set; }

    internal float NodeLineLengthFactor { set => nodeLineLengthFactor = value; }

    bool isLineRendering => useLineRenderer && lr != null;

    public List<RopeNode> GetNodes()
    {
        if (nodes.Count > 0 && !nodes.Exists(static node => node.IsDestroyed)) return nodes;
        nodes.Clear();
        nodes.AddRange(SceneObject.GetComponentsInChildren<RopeNode>());
        return nodes;
    }

    /// A finger that rests on a rope cuts it once, and neither of its pieces. A touch that cuts nothing is no move.
    internal bool CutByFinger(RopeNode node, bool before, bool isLastElement)
    {
        if (isCutInThisPress) return false;
        isCutInThisPress = true;
        var length = GetNodes().Count;
        // Before the first link there is nothing to cut off.
        SplitRopeAt(node, before && node != GetNodes()[0], isLastElement);
        if (GetNodes().Count == length) return false;
        if (hasCutRopes is not null) hasCutRopes.Value = true;
        return true;
    }

    /// Cuts behind this link, or before it. At the very ends nothing is left to cut off, unless the last link may go.
    public virtual void SplitRopeAt(RopeNode node, bool before, bool isLastElement)
    {
        if (isFadingOut) return;
        HideHand();
        var links = GetNodes();
        if (links.Count < 2 * shortestNodeCount
            || CutIndex(links.IndexOf(node) - (before ? 1 : 0), links.Count, isLastElement) is not { } cut) return;

        var isHanging = links[0].GetFixedType() != RopeMaker.FixEndType.Free;
        var start = SceneObject.Copy(Transform.Parent).GetComponent<Rope>()!;
        start.isCutInThisPress = isCutInThisPress;
        start.isCutRope = isCutRope;
        var twins = start.GetNodes();
        for (var i = 0; i < links.Count; i++)
        {
            twins[i].Body.Velocity = links[i].Body.Velocity;
            twins[i].Body.AngularVelocity = links[i].Body.AngularVelocity;
            links[i].Body.FixedRotation = false;
        }
        TrimRope(cut, leftside: true);
        start.TrimRope(cut, leftside: false);
        Fray(links[0], links[0].LeftEnd, turn: 180);
        Fray(twins[^1], twins[^1].RightEnd, turn: 0);
        foreach (var link in (IEnumerable<RopeNode>)[.. links, .. twins]) link.HangLoose();
        if (isHanging) FadeOut();
        if (links[^1].GetFixedType() == RopeMaker.FixEndType.Free)
            foreach (var link in links) link.SceneObject.Layer = BoardLayers.Die;      // or it would be caught by what has cut it
        IsComplete = start.IsComplete = true;
        sfxPlayEvent.Play(soundCut);
        ropeCutEvent?.Invoke();
    }

    void Fray(RopeNode link, Vector2 at, float turn)
    {
        if (cutEnd == null) return;
        var end = cutEnd.Copy(link.Transform).Transform;
        end.LocalPosition = at.ToVector3();
        end.LocalEulerAngles = new(0, 0, turn);
    }

    /// The last link of the first piece, or none when the cut isn't made.
    int? CutIndex(int wanted, int count, bool isLastElement)
    {
        var upper = count - 1 - shortestNodeCount;
        if (wanted < 0 || wanted >= count - 1)
        {
            if (!isLastElement) return null;
            wanted = upper;
        }
        return Math.Clamp(wanted, shortestNodeCount - 1, Math.Max(upper, shortestNodeCount - 1));
    }

    /// Removes the links up to this one, or those behind it.
    public void TrimRope(int index, bool leftside)
    {
        var links = GetNodes();
        var first = Math.Min(index, links.Count - 1) + 1;
        var (from, count) = leftside ? (0, first) : (first, links.Count - first);
        var removed = links.GetRange(from, count);
        links.RemoveRange(from, count);
        foreach (var link in links)
            foreach (var joint in link.SceneObject.GetComponents<Joint>())
                if (removed.Exists(gone => ReferenceEquals(gone.Body, joint.ConnectedBody))) joint.DestroyNow();
        foreach (var link in removed) link.SceneObject.DestroyNow();
        if (links.Count == 0) SceneObject.Destroy();
    }

    public void FadeOut()
    {
        if (isFadingOut) return;
        isFadingOut = true;
        foreach (var link in GetNodes()) (link.Body.Mass, link.Body.AngularDamping) = (WeightlessMass, Limpness);
    }

    public void RefreshVisuals()
    {
        foreach (var link in GetNodes()) link.SetUseLineRenderer(isLineRendering);
        if (lr != null) lr.Enabled = useLineRenderer;
        UpdateLineRenderer();
    }

    public void SetLineWidth(float width)
    {
        if (lr != null) lr.WidthMultiplier = lineWidthMultiplier * width;
    }

    protected override void OnStarted()
    {
        RefreshVisuals();
        if (generateStrechBridgeColliders) GenerateStrechBridgeColliders();
    }

    protected override void LateTick()
    {
        if (!Pointer.IsHeld) isCutInThisPress = false;
        UpdateLineRenderer();
    }

    protected override void OnDisabled() => HideHand();

    /// It trembles like a string, in the picture only: what hangs from it stays at rest.
    protected void Twang() => Tween.Custom(1, 0, (SecondsOfTwang, Ease.Linear),
        left => twang = WidthOfTwang * left * MathF.Sin(left * TwangsToAndFro * MathF.Tau), this);

    void HideHand()
    {
        if (isCutRope || hand == null) return;
        isCutRope = true;
        hand.SetActive(false);
    }

    /// The copy that a cut makes has them already.
    void GenerateStrechBridgeColliders()
    {
        foreach (var link in GetNodes())
            foreach (var joint in link.SceneObject.GetComponents<Joint>())
                if (link.GetComponent<StretchBridge>() == null
                    && joint.ConnectedBody?.GetComponent<RopeNode>() is { } before)
                    StretchBridge.Build(joint, link, before);
    }

    /// From end to end, through the middle of each link.
    void UpdateLineRenderer()
    {
        if (!isLineRendering) return;
        var links = GetNodes();
        var isShort = links.Count == 1;
        var factor = isShort ? nodeLineLengthFactor * 2 : 1;
        lr!.PointCount = links.Count + (isShort ? 1 : 2);
        Draw(0, links[0], links[0].LeftEnd * factor);
        if (!isShort)
            for (var i = 0; i < links.Count; i++)
                Draw(i + 1, links[i], new(0, twang * MathF.Sin(MathF.PI * (i + 1) / (links.Count + 1))));
        Draw(lr.PointCount - 1, links[^1], links[^1].RightEnd * factor);
        if (CarriesLoad && !IsComplete) PullStraight(lr);
    }

    /// Its links swing a little to and fro under a weight; what is seen of them doesn't.
    static void PullStraight(LineRenderer line)
    {
        var points = line.Points;
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        var (from, way) = (points[0], points[^1] - points[0]);
        var pull = Math.Clamp((way.Length() / length - Slack) / (Taut - Slack), 0, 1);
        for (var i = 1; i < points.Length - 1; i++)
            line.SetPoint(i, Vector2.Lerp(points[i], from + way * Vector2.Dot(points[i] - from, way) / way.LengthSquared(), pull));
    }

    void Draw(int point, RopeNode link, Vector2 place) =>
        lr!.SetPoint(point, lr.Transform.InverseTransformPoint(link.Transform.TransformPoint(place)));
}
