/*
 * Checks how TextEdit moves, selects, replaces and limits text when a visible letter consists of
 * several chars. Each test drives one fresh TextEdit and compares Look, which writes text, caret
 * and selection as a single string.
 */
namespace Lavafall.Engine.Tests;

public class TextEditTests
{
    readonly TextEdit edit = new();

    /// "|" is the caret, "[...]" the selection with the caret at its right end.
    string Look => edit.Selected == "" ? edit.Text.Insert(edit.Caret, "|")
        : edit.Text.Insert(edit.SelectionEnd, "]").Insert(edit.SelectionStart, "[");

    [Fact]
    public void Letters_keep_their_accents()
    {
        // Three emoji held together by joiners: 8 chars, but one letter to the reader. One move
        // must step over it and one delete must remove it whole.
        const string family = "👨‍👩‍👧";
        edit.Insert("Ve\u0301" + family + "u");
        edit.Move(-1, select: false);
        edit.Move(-1, select: false);
        Assert.Equal("Ve\u0301|" + family + "u", Look);
        edit.Delete(1);
        Assert.Equal("Ve\u0301|u", Look);
        edit.Delete(-1);
        Assert.Equal("V|u", Look);
    }

    [Fact]
    public void A_selection_is_replaced_and_left_at_its_ends()
    {
        edit.Insert("King Arthur");
        edit.MoveTo(0);
        for (var i = 0; i < 4; i++) edit.Move(1, select: true);
        Assert.Equal("[King] Arthur", Look);
        edit.Insert("Sir");
        Assert.Equal("Sir| Arthur", Look);
        edit.SelectAll();
        // Without select, a move leaves the selection at its left end instead of going one letter
        // back from its right end.
        edit.Move(-1, select: false);
        Assert.Equal("|Sir Arthur", Look);
        edit.Delete(-1);
        Assert.Equal("|Sir Arthur", Look);
    }

    [Fact]
    public void The_limit_counts_letters_and_cuts_what_is_pasted()
    {
        edit.Limit = 5;
        edit.Insert("ab\u0301c");
        edit.MoveTo(1);
        // The accented b counts once, so three letters are there and two more fit: the x and the
        // line break, which becomes a space. The rest of the paste is dropped.
        edit.Insert("x\ny\u0301z\a!");
        Assert.Equal("ax |b\u0301c", Look);
        edit.Insert("q");
        Assert.Equal("ax |b\u0301c", Look);
    }
}
