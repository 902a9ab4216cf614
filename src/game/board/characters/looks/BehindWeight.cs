namespace Lavafall;

/// Whoever is pressed flat below a boulder or a chest couldn't be seen: he comes up once more behind it, dizzy, and looks out over it
/// until he goes.
static class BehindWeight
{
    /// From his chin to his eyes. On his toes he is so much higher at most: his feet would be seen.
    const float Eyes = 0.25f, Toes = 1.5f, Pace = 8;

    /// So little of his head at the weight's side is no face.
    const float Cheek = 0.35f;

    internal static bool Hides(Figure? figure) =>
        WeightOn(figure) is { Bounds: var weight } && figure!.GetComponent<HeadRoom>() is { Head.Center: var face }
        && Vector2.Distance(face, Vector2.Clamp(face, weight.Min, weight.Max)) < Cheek;

    internal static IEnumerator LookOut(Figure? figure, Transform look)
    {
        if (figure?.GetComponent<HeadRoom>() is not { } room) yield break;
        for (var lift = 0f; WeightOn(figure) is { Bounds: var weight };)
        {
            var missing = Math.Clamp(lift + weight.Max.Y - room.Head.Min.Y - Eyes, 0, Toes) - lift;
            var step = missing * (1 - MathF.Exp(-Pace * Time.Delta));
            lift += step;
            look.Position += new Vector3(0, step, 0);
            yield return null;
        }
    }

    static Collider? WeightOn(Figure? figure) => figure?.Killer.Alive()?.GetComponent<Collider>();
}
