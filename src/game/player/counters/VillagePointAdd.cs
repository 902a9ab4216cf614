using System.Globalization;

namespace Orvane.SceneFlow;

/// A gain or a loss that floats up to a counter and fades away.
public class VillagePointAdd : GameComponent
{
    const float Seconds = 1.2f, Height = 90;

    [Designer] Text text;

    protected override void OnStarted()
    {
        Tween.LocalPositionY(Transform, Transform.LocalPosition.Y + Height, Seconds);
        Tween.Alpha(text, 0, new(Seconds / 2) { StartDelay = Seconds / 2 }).OnComplete(() => SceneObject.Destroy());
    }

    public void SetupText(int value) => text.Value = value.ToString("+0;-0", CultureInfo.InvariantCulture);
}
