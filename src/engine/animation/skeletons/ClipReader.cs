/*
 * Turns a clip file into SkeletonClip objects in one pass, keeping nothing between calls. ReadFile
 * hands each member of the root to Read, which collects the fields and passes bones, hidden spans
 * and events down to ReadBone, ReadChannel and ReadCue. A growing text such as "walk.head.angle"
 * goes down with the values, so that an error can name its place. The first mistake throws, so a
 * caller gets all clips of a file or none. Bone names aren't checked here: BoundClip later looks
 * motions up by bone name and leaves out what a figure lacks.
 */
namespace Lavafall.Engine.Animation;

/// Reads clips from JSON: a file maps names to clips, a clip maps bones to channels of keys [time, value, ease].
/// A mistake is told with file, line, clip, bone and channel.
static class ClipReader
{
    public static Dictionary<string, SkeletonClip> ReadFile(string path)
    {
        var found = new Dictionary<string, SkeletonClip>();
        var root = ContentReader.ReadFile(path);
        if (root.Kind != NodeKind.Map) throw root.Mistake("", $"{root} stands where an object with clips is needed");
        foreach (var (name, clip) in root.Members) found[name] = Read(name, clip);
        return found;
    }

    /// <summary>
    /// Fields may stand in any order, so whatever depends on several of them waits until the loop
    /// is over. Only the length is required; it starts at 0, which the check below refuses.
    /// </summary>
    public static SkeletonClip Read(string name, ContentNode json)
    {
        var bones = new Dictionary<string, BoneMotion>();
        var hidden = new Dictionary<string, Channel>();
        var cues = new List<Cue>();
        float length = 0, speed = 0, mix = 0.1f;
        bool loops = false, adds = false;
        foreach (var (field, value) in json.Members)
            switch (field)
            {
                case "length": length = value.As<float>($"{name}.length"); break;
                case "loop": loops = value.As<bool>($"{name}.loop"); break;
                case "speed": speed = value.As<float>($"{name}.speed"); break;
                case "mix": mix = value.As<float>($"{name}.mix"); break;
                case "adds": adds = value.As<bool>($"{name}.adds"); break;
                case "bones":
                    foreach (var (bone, motion) in value.Members) bones[bone] = ReadBone(motion, $"{name}.{bone}");
                    break;
                case "hide":
                    // A bone is visible until its first key, hence the 0 before it, and steps keep
                    // the value at 0 or 1. With [[0.5, true]] the channel gets the keys (0, 0) and
                    // (0.5, 1).
                    foreach (var (bone, keys) in value.Members)
                        hidden[bone] = ReadChannel(keys, $"{name}.hide.{bone}", KeyEase.Step, 0);
                    break;
                case "events":
                    foreach (var cue in value.Items) cues.Add(ReadCue(cue, $"{name}.events"));
                    break;
                default:
                    throw value.Mistake(name, $"has no field \"{field}\"; there are length, loop, speed, mix, adds, "
                        + "bones, hide and events");
            }
        if (length <= 0) throw json.Mistake(name, "needs a length above 0");
        // Joined only now, because reading "bones" replaces the whole entry of a bone and would
        // drop a channel set earlier. A bone that is only hidden gets a motion without other
        // channels.
        foreach (var (bone, channel) in hidden)
            bones[bone] = (bones.GetValueOrDefault(bone) ?? new()) with { Hidden = channel };
        // Both ends are allowed: an event may lie exactly at 0 or at the length.
        if (cues.Exists(cue => cue.Time < 0 || cue.Time > length))
            throw json.Mistake(name, $"all events must lie between 0 and its length of {length}");
        // The file may list events in any order, but Cues promises order of time. This sort isn't
        // stable, so events at the same time may change places.
        cues.Sort((a, b) => a.Time.CompareTo(b.Time));
        return new()
        {
            Name = name, Length = length, Loops = loops, Speed = speed, Mix = mix, Adds = adds, Cues = [.. cues], Bones = bones,
        };
    }

    static Cue ReadCue(ContentNode json, string where) => json.Items is [var time, var name]
        ? new(time.As<float>(where), name.As<string>(where))
        : throw json.Mistake(where, $"{json} is no event [time, name]");

    static BoneMotion ReadBone(ContentNode json, string where)
    {
        Channel? x = null, y = null, angle = null, scaleX = null, scaleY = null;
        foreach (var (field, keys) in json.Members)
        {
            // With null before it, no key is put in front of the first one.
            var channel = ReadChannel(keys, $"{where}.{field}", KeyEase.Smooth, null);
            switch (field)
            {
                case "x": x = channel; break;
                case "y": y = channel; break;
                case "angle": angle = channel; break;
                case "scaleX": scaleX = channel; break;
                case "scaleY": scaleY = channel; break;
                default:
                    throw keys.Mistake(where, $"has no channel \"{field}\"; there are x, y, angle, scaleX and scaleY");
            }
        }
        return new() { X = x, Y = y, Angle = angle, ScaleX = scaleX, ScaleY = scaleY };
    }

    /// `before` is the value until the first key, where it isn't the first key's own.
    static Channel ReadChannel(ContentNode json, string where, KeyEase usual, float? before)
    {
        var keys = new List<Keyframe>();
        foreach (var key in json.Items)
        {
            if (key.Items.Count < 2) throw key.Mistake(where, $"{key} is no key [time, value]");
            var time = key.Items[0].As<float>(where);
            // Only a first key later than 0 needs the extra one; it lies at 0, so the check for
            // rising times still holds.
            if (keys.Count == 0 && before is { } first && time > 0) keys.Add(new(0, first, KeyEase.Step));
            if (keys.Count > 0 && time <= keys[^1].Time)
                throw key.Mistake(where, $"the key at {time} must come after the one at {keys[^1].Time}");
            var value = key.Items[1];
            // Truth values become 1 and 0, which fits BoneMotion, where anything above 0 hides.
            keys.Add(new(time, value.Kind == NodeKind.Truth ? value.Truth ? 1 : 0 : value.As<float>(where),
                key.Items.Count > 2 ? Ease(key.Items[2], where) : usual));
        }
        return keys.Count > 0 ? new([.. keys]) : throw json.Mistake(where, "needs at least one key [time, value]");
    }

    /// <summary>
    /// The smooth ease has no word here; a key of a bone channel gets it by leaving the third item
    /// out.
    /// </summary>
    static KeyEase Ease(ContentNode json, string where) => json.Text switch
    {
        "linear" => KeyEase.Linear,
        "in" => KeyEase.In,
        "out" => KeyEase.Out,
        "step" => KeyEase.Step,
        _ => throw json.Mistake(where, $"there is no ease {json}; there are linear, in, out and step"),
    };
}
