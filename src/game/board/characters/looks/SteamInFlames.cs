namespace Lavafall;

/// Somebody frozen who stands in the flames of a burning pin steams on both sides, until it is put out.
static class SteamInFlames
{
    const float Sole = 0.6f, Knee = 0.9f, BesideHim = 0.6f, SecondsBetween = 0.3f;

    internal static IEnumerator Above(Transform figure)
    {
        var under = new List<Collider>();
        for (var side = 1; IsInFlames(); side = -side)
        {
            Leavings.Puff(figure.Position + new Vector3(side * BesideHim, Knee, 0));
            yield return Wait.Seconds(SecondsBetween);
        }

        bool IsInFlames()
        {
            Physics.OverlapCircle(figure.Position2D, Sole, Layers.Mask("Pin"), under);
            return under.Exists(static one => one.SceneObject.Tag == "PinFire");
        }
    }
}
