/*
 * Each page finds the container it lies in and pushes its own kind onto that, or pops it. Its two
 * sheets are registered before the first is shown without animation.
 */
namespace Lavafall.SampleScenes;

public class SamplePage : Page<SamplePageView>;

/// Has two sheets under tabs and opens a page like itself.
public class SamplePageView : View
{
    [Designer] SheetContainer sheets;
    [Designer] Button heroes, treasure, next, back;
    [Designer] Text title;

    public override async Task Initialize()
    {
        var pages = PageContainer.Of(Transform)!;
        // With two ids in the container at this moment, the title is "MAP 3".
        title.Value = $"MAP {pages.OrderedPagesIds.Count + 1}";
        heroes.OnClick.Add(() => Show("heroes"));
        treasure.OnClick.Add(() => Show("treasure"));
        next.OnClick.Add(() => pages.Push<SamplePage>("map_page", true));
        back.OnClick.Add(() => pages.Pop(true));
        await sheets.Register("heroes_sheet", sheetId: "heroes").Task;
        await sheets.Register("treasure_sheet", sheetId: "treasure").Task;
        await sheets.Show("heroes", false).Task;
    }

    void Show(string sheet)
    {
        // A tap on the tab already open changes nothing.
        if (sheets.ActiveSheetId != sheet) sheets.Show(sheet, true);
    }
}
