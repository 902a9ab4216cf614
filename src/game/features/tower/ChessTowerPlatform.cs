namespace Orvane.SceneFlow;

/// A stand of the tower, with its place in the middle of the surface. When the player has left it, it cracks, shakes and
/// bursts into its stones. The ground only sinks into the clouds, with those who are left on it.
public class ChessTowerPlatform : GameComponent
{
    const float TimeToShake = 0.35f, TimeToFall = 1.1f, DepthOfClouds = 300;

    [Designer] Image picture;
    [Designer] Sprite? cracked;
    [Designer] Image[] stones = [];

    /// What the floor brings. The ground and the top have none.
    [Designer] Text? textCoins;

    /// How far from the middle the figures may stand.
    [Designer] float room = 100;

    public float Room => room;
    public Vector2 Place => ((UIRect)Transform).AnchoredPosition;

    public void ShowCoins(int coins)
    {
        if (textCoins.Alive() is { } text) text.Value = coins > 0 ? $"<icon=coin> {coins}" : "";
    }

    public void Break()
    {
        if (cracked == null)
        {
            Tween.Alpha(picture, 0, new(TimeToFall) { Ease = Ease.InCubic });
            Sink(picture.Transform);
            return;
        }
        picture.Sprite = cracked;
        Tween.ShakePosition(picture.Transform, new(12, 6, 0), TimeToShake);
        After(TimeToShake, Burst);
    }

    internal static void Sink(Transform thing)
    {
        var start = thing.LocalPosition;
        Tween.Custom(0, DepthOfClouds, new(TimeToFall) { Ease = Ease.InQuad },
            way => thing.LocalPosition = start - new Vector3(0, way, 0), thing);
    }

    void Burst()
    {
        picture.SceneObject.SetActive(false);
        for (var i = 0; i < stones.Length; i++)
        {
            var (stone, side) = (stones[i], i - (stones.Length - 1) / 2f);
            stone.SceneObject.SetActive(true);
            var start = stone.Transform.LocalPosition;
            Tween.Custom(0, 1, new(TimeToFall) { Ease = Ease.Linear }, t =>
            {
                stone.Transform.LocalPosition = start + new Vector3(side * 90 * t, 160 * t - 700 * t * t, 0);
                stone.Color = stone.Color with { A = 1 - t * t };
            }, this);
        }
    }
}
