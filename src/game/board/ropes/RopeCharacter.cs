namespace Lavafall;

/// A rope that holds somebody, or something. No finger cuts it, only blades, flames and the king's hammer. Whom it held hangs in
/// the air for a moment, and sees what comes; things fall at once.
public sealed class RopeCharacter : Rope
{
    const float TimeInTheAir = 1;

    /// The link that it hangs from.
    [Designer] RigidBody? nodeLineEnd;
    /// None for a bridge.
    [Designer] SceneObject? character;
    /// Answers a finger.
    [Designer] Audio? soundStuck;

    public override bool CanBeCut => false;

    internal SceneObject? Character => character;

    internal void HangOn(RopeNode last) => nodeLineEnd = last.Body;

    public override void SplitRopeAt(RopeNode node, bool before, bool isLastElement)
    {
        if (IsComplete) return;
        Twang();
        sfxPlayEvent.Play(soundStuck);
    }

    public void SplitRopeByElementAt(RopeNode node, bool before, bool isLastElement)
    {
        if (IsComplete) return;                  // or a saw would make sawdust of it
        LetGo();
        if (character.Alive()?.GetComponent<Figure>()?.GetComponent<RigidBody>() is { Type: BodyType.Dynamic } body)
        {
            body.Type = BodyType.Static;
            Tween.Delay(TimeInTheAir, () => body.Type = BodyType.Dynamic, character);
        }
        if (character.Alive()?.GetComponent<KingCharacter>() is { } king) king.Falldown();
        else character.Alive()?.GetComponent<Character>()?.Falldown();
        base.SplitRopeAt(node, before, isLastElement);
    }

    public void SplitRopeByElementEnd(bool before, bool isLastElement)
    {
        LetGo();
        if (nodeLineEnd.Alive()?.GetComponent<RopeNode>() is { } last) base.SplitRopeAt(last, before, isLastElement);
    }

    /// A bridge keeps the hinge on which it turns.
    void LetGo()
    {
        foreach (var joint in character.Alive()?.GetComponents<HingeJoint>() ?? [])
            if (joint.ConnectedBody == nodeLineEnd) joint.Enabled = false;
    }
}
