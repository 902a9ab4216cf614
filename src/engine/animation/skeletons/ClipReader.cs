using System.Text.Json;

namespace Lavafall.Engine.Animation;

/// Reads clips from JSON: a file maps names to clips, a clip maps bones to channels of keys [time, value, ease].
/// A mistake is told with file, clip, bone and channel.
static class ClipReader
{
    public static Dictionary<string, SkeletonClip> ReadFile(string path)
    {
        var found = new Dictionary<string, SkeletonClip>();
        foreach (var (name, clip) in JsonFile.Read<Dictionary<string, JsonElement>>(path))
            found[name] = Read(name, clip, $"{path}: {name}");
        return found;
    }

    public static SkeletonClip Read(string name, JsonElement json, string where)
    {
        var bones = new Dictionary<string, BoneMotion>();
        var hidden = new Dictionary<string, Channel>();
        var cues = new List<Cue>();
        float length = 0, speed = 0, mix = 0.1f;
        var loops = false;
        foreach (var field in json.EnumerateObject())
            switch (field.Name)
            {
                case "length": length = Number(field.Value, $"{where}.length"); break;
                case "loop": loops = field.Value.GetBoolean(); break;
                case "speed": speed = Number(field.Value, $"{where}.speed"); break;
                case "mix": mix = Number(field.Value, $"{where}.mix"); break;
                case "bones":
                    foreach (var bone in field.Value.EnumerateObject())
                        bones[bone.Name] = ReadBone(bone.Value, $"{where}.{bone.Name}");
                    break;
                case "hide":
                    foreach (var bone in field.Value.EnumerateObject())
                        hidden[bone.Name] = ReadChannel(bone.Value, $"{where}.hide.{bone.Name}", KeyEase.Step, 0);
                    break;
                case "events":
                    foreach (var cue in field.Value.EnumerateArray())
                        cues.Add(new(Number(cue[0], $"{where}.events"), cue[1].GetString()!));
                    break;
                default:
                    throw Mistake(where, $"has no field \"{field.Name}\"; there are length, loop, speed, mix, bones, "
                        + "hide and events");
            }
        if (length <= 0) throw Mistake(where, "needs a length above 0");
        foreach (var (bone, channel) in hidden)
            bones[bone] = (bones.GetValueOrDefault(bone) ?? new()) with { Hidden = channel };
        if (cues.Exists(cue => cue.Time < 0 || cue.Time > length))
            throw Mistake(where, $"all events must lie between 0 and its length of {length}");
        cues.Sort((a, b) => a.Time.CompareTo(b.Time));
        return new()
        {
            Name = name, Length = length, Loops = loops, Speed = speed, Mix = mix, Cues = [.. cues], Bones = bones,
        };
    }

    static BoneMotion ReadBone(JsonElement json, string where)
    {
        Channel? x = null, y = null, angle = null, scaleX = null, scaleY = null;
        foreach (var field in json.EnumerateObject())
        {
            var channel = ReadChannel(field.Value, $"{where}.{field.Name}", KeyEase.Smooth, null);
            switch (field.Name)
            {
                case "x": x = channel; break;
                case "y": y = channel; break;
                case "angle": angle = channel; break;
                case "scaleX": scaleX = channel; break;
                case "scaleY": scaleY = channel; break;
                default:
                    throw Mistake(where, $"has no channel \"{field.Name}\"; there are x, y, angle, scaleX and scaleY");
            }
        }
        return new() { X = x, Y = y, Angle = angle, ScaleX = scaleX, ScaleY = scaleY };
    }

    /// `before` is the value until the first key, where it isn't the first key's own.
    static Channel ReadChannel(JsonElement json, string where, KeyEase usual, float? before)
    {
        var keys = new List<Keyframe>();
        foreach (var key in json.EnumerateArray())
        {
            if (key.ValueKind != JsonValueKind.Array || key.GetArrayLength() < 2)
                throw Mistake(where, $"{key} is no key [time, value]");
            var time = Number(key[0], where);
            if (keys.Count == 0 && before is { } value && time > 0) keys.Add(new(0, value, KeyEase.Step));
            if (keys.Count > 0 && time <= keys[^1].Time)
                throw Mistake(where, $"the key at {time} must come after the one at {keys[^1].Time}");
            keys.Add(new(time, Number(key[1], where), key.GetArrayLength() > 2 ? Ease(key[2], where) : usual));
        }
        return keys.Count > 0 ? new([.. keys]) : throw Mistake(where, "needs at least one key [time, value]");
    }

    static float Number(JsonElement json, string where) => json.ValueKind switch
    {
        JsonValueKind.Number => json.GetSingle(),
        JsonValueKind.True => 1,
        JsonValueKind.False => 0,
        _ => throw Mistake(where, $"{json} is no number"),
    };

    static KeyEase Ease(JsonElement json, string where) => json.GetString() switch
    {
        "linear" => KeyEase.Linear,
        "in" => KeyEase.In,
        "out" => KeyEase.Out,
        "step" => KeyEase.Step,
        var other => throw Mistake(where, $"there is no ease \"{other}\"; there are linear, in, out and step"),
    };

    static InvalidDataException Mistake(string where, string what) => new($"{where}: {what}.");
}
