namespace Lavafall;

/// Whoever is pressed flat below a boulder or a chest couldn't be seen: he comes up once more behind it, dizzy, and looks out over it
/// until he goes.
static class BehindWeight
{
    /// From his chin to his eyes. On his toes he is so much higher at most: his feet would be seen.
    const float Eyes = 0.25f, Toes = 1.5f, Pace = 8;

    /// So little of his head at the weight's side is no face.
    const float Cheek = 0.35f;

    /// As long as the weight may yet roll on.
    const float SecondsToRoll = 0.5f;

    internal static bool Hides(Figure? figure) =>
        WeightOn(figure) is { Bounds: var weight } && figure!.GetComponent<HeadRoom>() is { Head.Center: var face }
        && Vector2.Distance(face, Vector2.Clamp(face, weight.Min, weight.Max)) < Cheek;

    internal static IEnumerator LookOut(Figure? figure, SkeletalAnimation look)
    {
        if (figure?.GetComponent<HeadRoom>() is not { } room) yield break;
        // By then he sits down.
        yield return null;
        if (ShowsFeet(figure, look)) figure.Turn();
        for (var lift = 0f; WeightOn(figure) is { Bounds: var weight };)
        {
            var missing = Math.Clamp(lift + weight.Max.Y - room.Head.Min.Y - Eyes, 0, Toes) - lift;
            var step = missing * (1 - MathF.Exp(-Pace * Time.Delta));
            lift += step;
            look.Transform.Position += new Vector3(0, step, 0);
            yield return null;
        }
    }

    /// He sits with his feet ahead of him: they would hang in the air beside the weight, and the other way round they are behind it.
    static bool ShowsFeet(Figure figure, SkeletalAnimation look)
    {
        if (WeightOn(figure) is not { Bounds: var weight } collider) return false;
        var place = figure.Transform.Position.X - (collider.GetComponent<RigidBody>()?.Velocity.X ?? 0) * SecondsToRoll;
        var feet = Limbs.ReachLater(look).Before * MathF.Abs(look.Transform.WorldScale.X) * figure.Ahead.X;
        return Aside(place + feet) > Aside(place - feet) + Cheek;

        float Aside(float x) => MathF.Abs(x - Math.Clamp(x, weight.Min.X, weight.Max.X));
    }

    static Collider? WeightOn(Figure? figure) => figure?.Killer.Alive()?.GetComponent<Collider>();
}
