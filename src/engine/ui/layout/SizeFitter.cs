/*
 * Gives a rectangle its preferred size on the axes that are switched on. OnEnabled makes it the
 * rectangle's Fitter, and Layouts calls Fit before the Group arranges, so children are placed in
 * the new size.
 */
namespace Lavafall.Engine;

/// Makes an object as large as what it holds would like to be.
public sealed class SizeFitter : Component
{
    [Designer] bool width, height;

    public bool Width { get => width; set => this.SetAndLayOut(ref width, value); }
    public bool Height { get => height; set => this.SetAndLayOut(ref height, value); }

    internal bool Fits(int axis) => axis == 0 ? width : height;

    internal void Fit()
    {
        var rect = (UIRect)Transform;
        var size = rect.Size;
        // A negative wish leaves the present size.
        for (var axis = 0; axis < 2; axis++)
            if (Fits(axis) && LayoutSize.Preferred(rect, axis) is >= 0 and var wish) size[axis] = wish;
        rect.Size = size;
    }

    protected internal override void OnEnabled()
    {
        this.RequireRect().Fitter = this;
        this.LayoutChanged();
    }

    protected internal override void OnDisabled()
    {
        // If another fitter has taken the place meanwhile, that one stays.
        if (Transform is UIRect rect && ReferenceEquals(rect.Fitter, this)) rect.Fitter = null;
    }
}
