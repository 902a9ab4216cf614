namespace Lavafall.Engine;

/// Makes an object as large as what it holds would like to be.
public sealed class SizeFitter : Component
{
    [Designer] bool width, height;

    public bool Width { get => width; set => Set(ref width, value); }
    public bool Height { get => height; set => Set(ref height, value); }

    internal bool Fits(int axis) => axis == 0 ? width : height;

    internal void Fit()
    {
        var rect = (UIRect)Transform;
        var size = rect.Size;
        for (var axis = 0; axis < 2; axis++)
            if (Fits(axis) && LayoutSize.Preferred(rect, axis) is >= 0 and var wish) size[axis] = wish;
        rect.Size = size;
    }

    void Set(ref bool field, bool value)
    {
        field = value;
        this.LayoutChanged();
    }

    protected internal override void WhenEnabled()
    {
        if (Transform is not UIRect rect)
            throw new InvalidOperationException($"{Name} has a SizeFitter but is no interface object.");
        rect.Fitter = this;
        this.LayoutChanged();
    }

    protected internal override void WhenDisabled()
    {
        if (Transform is UIRect rect && ReferenceEquals(rect.Fitter, this)) rect.Fitter = null;
    }
}
