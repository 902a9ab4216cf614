namespace Orvane.SceneFlow;

// Angles, and sums of vectors.
public static partial class Extension
{
    /// Brings an angle that is at most one turn off into 0 to 360.
    public static float ToAngle(this float f)
    {
        if (f < 0) f += 360;
        return f > 360 ? f - 360 : f;
    }
}

public static partial class ObjectUtils
{
    public static Vector3 AverageVectors(List<Vector3>? vectors)
    {
        if (vectors is null or []) return Vector3.Zero;
        var sum = Vector3.Zero;
        foreach (var vector in vectors) sum += vector;
        return sum / vectors.Count;
    }
}

public static partial class ExtensionEx
{
    public static Vector3 Mult(this Vector3 vector, float x, float y, float z) => vector * new Vector3(x, y, z);

    public static Vector3 Mult(this Vector3 a, Vector3 b) => a * b;
}
