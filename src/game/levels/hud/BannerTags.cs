using System.Linq;
using Lavafall.Engine.Drawing;

namespace Orvane.LevelSystem;

/// The tags that hang from the banner above a board. They make way for the knobs of pins that reach up to them.
public sealed class BannerTags : GameComponent
{
    const float Step = 10, FurthestAside = 200;

    /// How far down they hang, above the middle of the view.
    [Designer] float lowest = 638;

    Vector2 place;

    protected override void OnCreated() => place = Need<UIRect>().AnchoredPosition;

    /// As close to the middle as they are free.
    internal void MakeWay()
    {
        var middle = Camera.Main is { } camera ? camera.Transform.Position.XY() : default;
        var knobs = Runtime.Current.Scenes.FindAll<Pin>().ConvertAll(pin => pin.SR is { } look ? (look.Bounds.Min - middle, look.Bounds.Max - middle) : default)
            .FindAll(knob => knob.Item2.Y * ViewFit.UnitsPerWorldUnit > lowest);
        var aside = 0f;
        while (MathF.Abs(aside) <= FurthestAside && knobs.Exists(knob => IsCovered(knob.Item1.X, knob.Item2.X, aside)))
            aside = aside > 0 ? -aside : Step - aside;
        Need<UIRect>().AnchoredPosition = place + new Vector2(MathF.Abs(aside) <= FurthestAside ? aside : 0, 0);
    }

    bool IsCovered(float left, float right, float aside)
    {
        var width = ((UIRect)Transform.Children[0]).Size.X;
        var way = width + Need<HorizontalLayout>().Spacing;
        var count = Transform.Children.Count(static tag => tag.SceneObject.ActiveSelf);
        for (var i = 0; i < count; i++)
        {
            var middle = aside + (i - (count - 1) / 2f) * way;
            if (left * ViewFit.UnitsPerWorldUnit < middle + width / 2 && right * ViewFit.UnitsPerWorldUnit > middle - width / 2) return true;
        }
        return false;
    }
}
