/*
 * Builds the small figure that animation tests calculate with; its lengths, angles and cue times
 * are the source of their expected numbers, so changing one here means working those out again.
 */
using Lavafall.Engine.Animation;

namespace Lavafall.Engine.Tests.Animation;

/// A stick figure: an arm on a body. "walk" moves both, "wave" only the arm.
static class Figures
{
    internal static SkeletonData Stick()
    {
        // The second value is the index of the parent: the arm hangs on the torso and turns with
        // it, so "walk" shows the arm at 100 + 40 degrees.
        Bone[] bones = [new("hips", -1, default), new("torso", 0, new(0, 1)), new("arm", 1, new(0, 2))];
        Slot[] slots = [new("arm", 2), new("torso", 1)];
        return new("stick", 1, bones, slots, [Skin("default", "plain"), Skin("red", "red"), Skin("hat", "hat", "torso")],
        [
            Clip("walk", 1, ("torso", 100), ("arm", 40)),
            Clip("run", 0.5f, ("torso", 20)),
            Clip("wave", 1, ("arm", 90)),
            Clip("shrug", 1, adds: true, ("arm", 15)),
        ]);
    }

    static Skin Skin(string name, string picture, string? only = null)
    {
        var skin = new Skin(name);
        // Slot numbers follow the order in `slots`, arm first. The "hat" skin has nothing for the
        // arm.
        if (only != "torso") skin.SetAttachment(0, "arm", new(picture + " arm", null));
        skin.SetAttachment(1, "torso", new(picture + " torso", null));
        return skin;
    }

    /// Holds its angles, with a step at 0, 0.25 and its end.
    static KeyValuePair<string, SkeletonClip> Clip(string name, float length, params (string Bone, float Angle)[] pose) =>
        Clip(name, length, adds: false, pose);

    static KeyValuePair<string, SkeletonClip> Clip(string name, float length, bool adds, params (string Bone, float Angle)[] pose)
    {
        var bones = new Dictionary<string, BoneMotion>();
        // A single key holds its angle for the whole clip, and bones not named get no motion.
        foreach (var (bone, angle) in pose) bones[bone] = new() { Angle = new(new Keyframe(0, angle)) };
        // The cues are in order of time only if `length` is above 0.25.
        return new(name, new()
        {
            Name = name, Length = length, Adds = adds, Bones = bones, Cues = [new(0, "start"), new(0.25f, "step"), new(length, "end")],
        });
    }
}
