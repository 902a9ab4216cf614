namespace Orvane;

/// The same rules for each part of a vector or colour by itself.
public static partial class Math
{
    public static Vector2 Sqrt(Vector2 v) => new(Sqrt(v.X), Sqrt(v.Y));
    public static Vector3 Sqrt(Vector3 v) => new(Sqrt(v.X), Sqrt(v.Y), Sqrt(v.Z));
    public static Vector4 Sqrt(Vector4 v) => new(Sqrt(v.X), Sqrt(v.Y), Sqrt(v.Z), Sqrt(v.W));

    public static Vector2 Abs(Vector2 v) => new(Abs(v.X), Abs(v.Y));
    public static Vector3 Abs(Vector3 v) => new(Abs(v.X), Abs(v.Y), Abs(v.Z));
    public static Vector4 Abs(Vector4 v) => new(Abs(v.X), Abs(v.Y), Abs(v.Z), Abs(v.W));

    public static Vector2 Clamp01(Vector2 v) => Clamp(v, Vector2.Zero, Vector2.One);
    public static Vector3 Clamp01(Vector3 v) => Clamp(v, Vector3.Zero, Vector3.One);
    public static Vector4 Clamp01(Vector4 v) => Clamp(v, Vector4.Zero, Vector4.One);

    public static Vector2 ClampNeg1To1(Vector2 v) => Clamp(v, -Vector2.One, Vector2.One);
    public static Vector3 ClampNeg1To1(Vector3 v) => Clamp(v, -Vector3.One, Vector3.One);
    public static Vector4 ClampNeg1To1(Vector4 v) => Clamp(v, -Vector4.One, Vector4.One);

    public static Vector2 Floor(Vector2 v) => new(Floor(v.X), Floor(v.Y));
    public static Vector3 Floor(Vector3 v) => new(Floor(v.X), Floor(v.Y), Floor(v.Z));
    public static Vector4 Floor(Vector4 v) => new(Floor(v.X), Floor(v.Y), Floor(v.Z), Floor(v.W));

    public static Vector2 Ceil(Vector2 v) => new(Ceil(v.X), Ceil(v.Y));
    public static Vector3 Ceil(Vector3 v) => new(Ceil(v.X), Ceil(v.Y), Ceil(v.Z));
    public static Vector4 Ceil(Vector4 v) => new(Ceil(v.X), Ceil(v.Y), Ceil(v.Z), Ceil(v.W));

    public static Vector2 Round(Vector2 v) => new(Round(v.X), Round(v.Y));
    public static Vector3 Round(Vector3 v) => new(Round(v.X), Round(v.Y), Round(v.Z));
    public static Vector4 Round(Vector4 v) => new(Round(v.X), Round(v.Y), Round(v.Z), Round(v.W));

    public static Vector2 Round(Vector2 v, float snapInterval) => Round(v / snapInterval) * snapInterval;
    public static Vector3 Round(Vector3 v, float snapInterval) => Round(v / snapInterval) * snapInterval;
    public static Vector4 Round(Vector4 v, float snapInterval) => Round(v / snapInterval) * snapInterval;

    public static (int X, int Y) FloorToInt(Vector2 v) => (FloorToInt(v.X), FloorToInt(v.Y));
    public static (int X, int Y, int Z) FloorToInt(Vector3 v) => (FloorToInt(v.X), FloorToInt(v.Y), FloorToInt(v.Z));
    public static (int X, int Y) CeilToInt(Vector2 v) => (CeilToInt(v.X), CeilToInt(v.Y));
    public static (int X, int Y, int Z) CeilToInt(Vector3 v) => (CeilToInt(v.X), CeilToInt(v.Y), CeilToInt(v.Z));
    public static (int X, int Y) RoundToInt(Vector2 v) => (RoundToInt(v.X), RoundToInt(v.Y));
    public static (int X, int Y, int Z) RoundToInt(Vector3 v) => (RoundToInt(v.X), RoundToInt(v.Y), RoundToInt(v.Z));

    public static float Min(Vector2 v) => Min(v.X, v.Y);
    public static float Min(Vector3 v) => Min(v.X, v.Y, v.Z);
    public static float Min(Vector4 v) => Min(v.X, v.Y, v.Z, v.W);
    public static float Max(Vector2 v) => Max(v.X, v.Y);
    public static float Max(Vector3 v) => Max(v.X, v.Y, v.Z);
    public static float Max(Vector4 v) => Max(v.X, v.Y, v.Z, v.W);

    public static bool Approximately(Vector2 a, Vector2 b) =>
        Approximately(a.X, b.X) && Approximately(a.Y, b.Y);
    public static bool Approximately(Vector3 a, Vector3 b) =>
        Approximately(a.X, b.X) && Approximately(a.Y, b.Y) && Approximately(a.Z, b.Z);
    public static bool Approximately(Vector4 a, Vector4 b) =>
        Approximately(a.X, b.X) && Approximately(a.Y, b.Y) && Approximately(a.Z, b.Z) && Approximately(a.W, b.W);
    public static bool Approximately(Color a, Color b) =>
        Approximately(new Vector4(a.R, a.G, a.B, a.A), new Vector4(b.R, b.G, b.B, b.A));

    public static Vector2 Clamp(Vector2 value, Vector2 min, Vector2 max) =>
        new(Clamp(value.X, min.X, max.X), Clamp(value.Y, min.Y, max.Y));
    public static Vector3 Clamp(Vector3 value, Vector3 min, Vector3 max) =>
        new(Clamp(value.X, min.X, max.X), Clamp(value.Y, min.Y, max.Y), Clamp(value.Z, min.Z, max.Z));
    public static Vector4 Clamp(Vector4 value, Vector4 min, Vector4 max) =>
        new(Clamp(value.X, min.X, max.X), Clamp(value.Y, min.Y, max.Y),
            Clamp(value.Z, min.Z, max.Z), Clamp(value.W, min.W, max.W));

    public static Vector2 Lerp(Vector2 a, Vector2 b, Vector2 t) => b * t + a * (Vector2.One - t);
    public static Vector3 Lerp(Vector3 a, Vector3 b, Vector3 t) => b * t + a * (Vector3.One - t);
    public static Vector4 Lerp(Vector4 a, Vector4 b, Vector4 t) => b * t + a * (Vector4.One - t);

    public static Vector2 InverseLerp(Vector2 a, Vector2 b, Vector2 v) => (v - a) / (b - a);
    public static Vector3 InverseLerp(Vector3 a, Vector3 b, Vector3 v) => (v - a) / (b - a);
    public static Vector4 InverseLerp(Vector4 a, Vector4 b, Vector4 v) => (v - a) / (b - a);

    public static Vector2 Remap(Vector2 iMin, Vector2 iMax, Vector2 oMin, Vector2 oMax, Vector2 value) =>
        Lerp(oMin, oMax, InverseLerp(iMin, iMax, value));
    public static Vector3 Remap(Vector3 iMin, Vector3 iMax, Vector3 oMin, Vector3 oMax, Vector3 value) =>
        Lerp(oMin, oMax, InverseLerp(iMin, iMax, value));
    public static Vector4 Remap(Vector4 iMin, Vector4 iMax, Vector4 oMin, Vector4 oMax, Vector4 value) =>
        Lerp(oMin, oMax, InverseLerp(iMin, iMax, value));
}
