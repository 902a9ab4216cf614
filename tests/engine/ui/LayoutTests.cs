/*
 * Checks where lists, lines and grids put their children, and how they react when rows, sizes or
 * settings change. The tests change the scene, run one frame and only then read the offsets,
 * because layout is done as part of a frame. Most scenes stand on a TestScreen; the test of broken
 * elements uses a bare TestRuntime, since disposing of a TestScreen asserts that the game has no
 * errors. Set reaches layout settings by their designer names.
 */
namespace Lavafall.Engine.Tests;

public class LayoutTests
{
    [Fact]
    public void A_list_follows_every_change_of_its_rows()
    {
        using var screen = new TestScreen();
        var list = screen.Box("list", Vector2.Zero, new(300, 500));
        var layout = list.SceneObject.AddComponent<VerticalLayout>();
        (layout.Padding, layout.Spacing) = (new(10, 10, 20, 20), 5);
        // Tops counts down from the list's upper edge: 20 of padding, then 20 + 50 + 5 = 75, then
        // 75 + 70 + 5 = 150.
        var rows = new[] { Row(50), Row(70), Row(30) };
        screen.Game.Frames(1);
        Assert.Equal([-20, -75, -150], Tops());

        // A hidden row takes neither room nor spacing, so the third row moves up to 20 + 70 + 5 =
        // 95. The hidden row's own offset is left out of the check.
        rows[0].SceneObject.SetActive(false);
        screen.Game.Frames(1);
        Assert.Equal([-20, -95], Tops()[1..]);

        rows[0].SceneObject.SetActive(true);
        // The order of siblings decides the places: the row of 30 comes first at 20, the row of 50
        // follows at 55 and the row of 70 at 110. Tops still answers in the order of the array.
        rows[2].SetAsFirstSibling();
        screen.Game.Frames(1);
        Assert.Equal([-55, -110, -20], Tops());

        // Without the middle row and the padding, the row of 30 starts at 0 and the row of 50 at
        // 30 + 5 = 35.
        rows[1].SceneObject.Destroy();
        layout.Padding = default;
        screen.Game.Frames(1);
        Assert.Equal([-35, 0], new[] { rows[0].OffsetMax.Y, rows[2].OffsetMax.Y });

        layout.Enabled = false;
        rows[0].SizeDelta = new(100, 400);
        screen.Game.Frames(1);
        Assert.Equal(0, rows[2].OffsetMax.Y);

        float[] Tops() => Array.ConvertAll(rows, row => row.OffsetMax.Y);
        UIRect Row(float height) => screen.Box("row", Vector2.Zero, new(100, height), list);
    }

    [Fact]
    public void Nested_layouts_fit_themselves_from_inside_and_fill_from_outside()
    {
        using var screen = new TestScreen();
        var list = screen.Box("list", Vector2.Zero, new(300, 10));
        Set(list.SceneObject.AddComponent<VerticalLayout>(), "width", ChildSize.Fill);
        Set(list.SceneObject.AddComponent<SizeFitter>(), "height", true);
        var line = screen.Box("line", Vector2.Zero, new(1, 40), list);
        line.SceneObject.AddComponent<HorizontalLayout>();
        Set(line.SceneObject.AddComponent<SizeFitter>(), "height", true);
        var icon = screen.Box("icon", Vector2.Zero, new(60, 60), line);
        var label = screen.Box("label", Vector2.Zero, new(10, 20), line);
        label.SceneObject.AddComponent<LayoutElement>().Grow = 1;
        // Heights go from inside to outside: the icon's 60 sets the line, and the line sets the
        // list. Widths go the other way: the list's 300 fills the line, and the label, which alone
        // grows, gets 300 - 60 = 240. One frame has to settle both.
        screen.Game.Frames(1);

        Assert.Equal(new Vector2(300, 60), list.Size);
        Assert.Equal(new Vector2(300, 60), line.Size);
        Assert.Equal(240, label.Size.X);

        icon.SizeDelta = new(100, 90);
        screen.Game.Frames(1);
        Assert.Equal(90, list.Size.Y);
        Assert.Equal(200, label.Size.X);
    }

    [Fact]
    public void A_list_of_many_arranged_rows_is_widened()
    {
        using var screen = new TestScreen();
        var list = screen.Box("list", Vector2.Zero, new(300, 500));
        Set(list.SceneObject.AddComponent<VerticalLayout>(), "width", ChildSize.Fill);
        // Ends up as the icon of the last row, the one furthest down the list.
        UIRect icon = null!;
        for (var i = 0; i < 200; i++)
        {
            var row = screen.Box("row", Vector2.Zero, new(10), list);
            row.SceneObject.AddComponent<HorizontalLayout>().Align = Alignment.TopRight;
            icon = screen.Box("icon", Vector2.Zero, new(10), row);
        }
        screen.Game.Frames(1);
        list.SizeDelta = new(600, 500);
        screen.Game.Frames(1);
        // The icon sits at the right end of its row, so 600 shows that the new width went through
        // the list and the row to the icon within a single frame.
        Assert.Equal(600, icon.OffsetMax.X);
    }

    [Theory]
    [InlineData("grows", "never comes to rest")]
    [InlineData("fails", "laying out")]
    public void An_element_that_cannot_be_laid_out_is_told_and_holds_up_no_other(string what, string told)
    {
        using var game = new TestRuntime();
        var canvas = new SceneObject("canvas", null, isInterface: true);
        canvas.AddComponent<Canvas>();
        var log = new List<string>();
        Log.Received += (_, text, _) => log.Add(text);
        var list = new SceneObject("list", canvas.Transform);
        list.AddComponent<HorizontalLayout>();
        list.AddComponent<SizeFitter>().Width = true;
        // Fails is set before the first frame, and so before a layout asks for the width.
        new SceneObject("element", list.Transform).AddComponent<Restless>().Fails = what == "fails";
        var other = new SceneObject("other", canvas.Transform);
        other.AddComponent<SizeFitter>().Width = true;
        other.AddComponent<LayoutElement>().PreferredWidth = 70;
        game.Frames(1);
        Assert.Contains(log, line => line.Contains(told));
        // The sound neighbour must still get its 70 in the same frame in which the trouble is
        // logged.
        Assert.Equal(70, ((UIRect)other.Transform).Size.X);
    }

    /// Wants to be larger than it is.
    sealed class Restless : Component, ILayoutElement, IResized
    {
        /// <summary>
        /// Chooses between the two troubles: a width that throws, or one that grows by 1 with each
        /// fitting. In the second case Resized reports a changed layout again, so the fitting would
        /// go round without end if nothing stopped it.
        /// </summary>
        internal bool Fails;
        public float PreferredWidth =>
            Fails ? throw new InvalidOperationException("no") : ((UIRect)Transform).Size.X + 1;
        public float PreferredHeight => -1;
        protected internal override void OnEnabled() => SceneObject.AddComponent<SizeFitter>().Width = true;
        void IResized.Resized() => this.LayoutChanged();
    }

    [Fact]
    public void A_grid_breaks_its_rows_and_centres_them()
    {
        using var screen = new TestScreen();
        var grid = screen.Box("grid", Vector2.Zero, new(350, 400));
        var layout = grid.SceneObject.AddComponent<GridLayout>();
        layout.Align = Alignment.Top;
        var cells = new UIRect[4];
        for (var i = 0; i < cells.Length; i++) cells[i] = screen.Box("cell", Vector2.Zero, new(7), grid);
        screen.Game.Frames(1);
        // Cells become 100 wide whatever their own size of 7, so three fit into 350 and the 50
        // left over are split into 25 on each side. The fourth starts at 25 too: the block of
        // cells is centred, not its last row alone.
        Assert.Equal([25, 125, 225, 25], Array.ConvertAll(cells, cell => cell.OffsetMin.X));
        Assert.Equal(-100, cells[3].OffsetMax.Y);
    }

    /// <summary>
    /// The name must be a designer field of the component's type, otherwise Find gives null and the
    /// test ends with a NullReferenceException.
    /// </summary>
    static void Set(Component component, string field, object value) =>
        Array.Find(DesignerFields.Of(component.GetType()), one => one.Name == field)!.SetValue(component, value);
}
