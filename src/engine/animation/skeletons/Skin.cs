using Lavafall.Engine.Drawing;

namespace Lavafall.Engine.Animation;

/// A picture that can be put into a slot. It hangs from its own joint on the joint of the slot's bone, so that a sword
/// fits into every hand.
public sealed record Attachment(string Name, Sprite? Picture);

/// Pictures for some slots of a figure: an outfit, a weapon, or several of them laid over each other.
public sealed class Skin(string name)
{
    internal const string Default = "default";
    readonly Dictionary<(int Slot, string Key), Attachment> attachments = [];

    public string Name { get; } = name;

    /// What the slot normally wears stands under the slot's own name; other keys are for choosing by name.
    public void SetAttachment(int slot, string key, Attachment attachment) => attachments[(slot, key)] = attachment;

    public Attachment? GetAttachment(int slot, string key) => attachments.GetValueOrDefault((slot, key));

    /// Puts the other skin on top: where both have something for a slot, the other one wins.
    public void AddSkin(Skin other)
    {
        foreach (var (place, attachment) in other.attachments) attachments[place] = attachment;
    }
}
