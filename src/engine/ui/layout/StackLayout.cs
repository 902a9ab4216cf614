/*
 * Places the items of a group in a row along Main (0 across, 1 down), with padding around and
 * spacing between. Arrange measures the row with Preferred, which also refreshes Items, then
 * shares out the spare length by Grow or Fill. The two subclasses supply the axis.
 */
namespace Lavafall.Engine;

/// Places children one after the other.
public abstract class StackLayout : LayoutGroup
{
    [Designer] float spacing;
    [Designer] ChildSize width, height;

    public float Spacing { get => spacing; set => this.SetAndLayOut(ref spacing, value); }

    private protected abstract int Main { get; }
    ChildSize Rule(int axis) => axis == 0 ? width : height;

    private protected override float Preferred(int axis)
    {
        FindItems();
        var size = 0f;
        for (var i = 0; i < Items.Count; i++)
        {
            var item = axis == Main ? LengthOf(Items[i]) : LayoutSize.Of(Items[i], axis, Rule(axis));
            // Along the row lengths add up, with spacing before all but the first; across it the
            // largest counts. Lengths 50 and 70 with spacing 10 give 130.
            size = axis == Main ? size + item + (i > 0 ? spacing : 0) : Math.Max(size, item);
        }
        return size + Padding.Along(axis);
    }

    internal override void Arrange()
    {
        var wish = Preferred(Main);                         // also finds the items
        var (main, cross) = (Main, 1 - Main);
        // Negative when the row is too long for the rectangle.
        var spare = Rect.Size[main] - wish;
        var shares = Shares();
        // Grow alone only hands out room to spare; under Fill a negative spare shrinks the
        // children too. With 100 spare and Grow 1 and 3, a share is 25 and they gain 25 and 75.
        var share = shares > 0 && (spare > 0 || Rule(main) == ChildSize.Fill) ? spare / shares : 0;
        // Sharing uses up the spare room; without it, Lead shifts the whole row by its part of it.
        var at = Padding.Before(main) + (share != 0 ? 0 : spare * Lead(main));
        var room = Rect.Size[cross] - Padding.Along(cross);

        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[i];
            Vector2 size = default, corner = default;
            size[main] = Math.Max(0, LengthOf(item) + share * ShareOf(item));
            size[cross] = Rule(cross) == ChildSize.Fill ? room : LayoutSize.Of(item, cross, Rule(cross));
            corner[main] = at;
            corner[cross] = Padding.Before(cross) + (room - size[cross]) * Lead(cross);
            item.PlaceFromTop(corner, size);
            at += size[main] + spacing;
        }
    }

    /// What a child takes along the row, before the spare room is shared. What has grown before doesn't count.
    public float LengthOf(UIRect item) =>
        ShareOf(item) > 0 ? Math.Max(0, LayoutSize.Preferred(item, Main)) : LayoutSize.Of(item, Main, Rule(Main));

    float Shares()
    {
        var sum = 0f;
        foreach (var item in Items) sum += ShareOf(item);
        return sum;
    }

    float ShareOf(UIRect item)
    {
        // A positive Grow goes before the single share that Fill gives.
        if (item.GetComponent<LayoutElement>() is { Grow: > 0 and var grow }) return grow;
        return Rule(Main) == ChildSize.Fill ? 1 : 0;
    }
}

/// From left to right.
public sealed class HorizontalLayout : StackLayout
{
    private protected override int Main => 0;
}

/// From top to bottom.
public sealed class VerticalLayout : StackLayout
{
    private protected override int Main => 1;
}
