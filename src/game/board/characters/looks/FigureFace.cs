namespace Lavafall;

/// The face of a figure, and what shows over its head. What it does tells both; while it waits, its mood tells the face.
/// A face is a skin that only replaces parts of the head, so hats and clothes stay. A figure without such a skin stays calm.
public sealed class FigureFace : GameComponent
{
    /// What has pressed him flat may lie on him, and on his stars.
    const string Flat = "die-rock";

    static readonly string[] parts = ["head", "face", "eyes", "pupils", "nose", "jaw", "snout"];

    static readonly string[] bubbles = ["alert", "question", "heart"];

    [Designer] SkeletalAnimation figure;
    [Designer] SkeletalAnimation emote;
    /// The face for an animation.
    [Designer] Dictionary<string, string> faces = [];
    /// What shows over the head with an animation.
    [Designer] Dictionary<string, string> emotes = [];

    BubblePlace bubble;
    string shown = "";
    int above;

    /// A face, "" for a calm one.
    public string Mood { get; set; } = "";

    /// There is a speech bubble over his head.
    internal bool Speaks => bubble.IsSeen;
    internal Rect Bubble => emote.Bounds;

    protected override void OnCreated()
    {
        above = emote.SortingOrder;
        bubble = new(emote, SceneObject);
        // No fright outlives him. His death may show something of its own.
        if (GetComponent<Figure>() is { } owner) owner.HasDied += () => Show("idle");
    }

    /// Shows something over the head.
    public void Show(string name)
    {
        bubble.Begin(bubbles.Contains(name) ? emote.Asset.Data.Duration(name) : 0);
        emote.AnimationState!.SetAnimation(0, name, emote.Asset.Data.FindAnimation(name)!.Loops);
    }

    protected override void LateTick()
    {
        // No stars circle over somebody who has been swallowed.
        emote.SceneObject.SetActive(figure.SceneObject.ActiveSelf);
        bubble.Follow();
        var animation = figure.AnimationName;
        if (animation != shown && emotes.TryGetValue(animation, out var fitting)) Show(fitting);
        if (animation == Flat) emote.SortingOrder = figure.SortingOrder - 1;
        else if (animation != shown) emote.SortingOrder = above;
        shown = animation;

        // Each time: a change of clothes puts the calm face back.
        Put(figure.GetSkeleton(), Mood != "" ? Mood : faces.GetValueOrDefault(animation, ""));
    }

    /// What a hit has left on him stays, whatever he does; if his kind shows it.
    internal void Bruise()
    {
        var body = figure.GetSkeleton();
        if (body.Data.FindSkin("bruised") is not { } skin) return;
        body.Skin = skin;
        body.SetSlotsToSetupPose();
    }

    /// Until its clothes are changed.
    internal static void Put(Skeleton body, string mood)
    {
        var face = body.Data.FindSkin(mood);
        foreach (var part in parts)
            if (body.Data.FindSlot(part) is >= 0 and var slot)
                body.Wear(slot, face?.GetAttachment(slot, part) ?? body.GetAttachment(slot, part));
    }
}
