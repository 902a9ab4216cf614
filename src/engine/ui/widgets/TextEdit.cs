using System.Globalization;
using System.Text;

namespace Lavafall.Engine;

/// One line of text while it is written: a caret, a selection and a limit. It never splits a letter from its accents.
sealed class TextEdit
{
    int anchor;

    internal string Text { get; private set; } = "";

    /// In characters, always between two letters.
    internal int Caret { get; private set; }

    /// 0: no limit. In letters, as a reader counts them.
    internal int Limit { get; set; }

    /// Letters that nobody can write here.
    internal string Refused { get; set; } = "";

    internal int SelectionStart => Math.Min(anchor, Caret);
    internal int SelectionEnd => Math.Max(anchor, Caret);
    internal string Selected => Text[SelectionStart..SelectionEnd];

    internal void Set(string text)
    {
        Text = "";
        Caret = anchor = 0;
        Insert(text);
    }

    internal void Insert(string text)
    {
        var before = Text[..SelectionStart];
        var after = Text[SelectionEnd..];
        var added = Clean(text);
        while (Limit > 0 && added.Length > 0 && Letters(before + added + after) > Limit)
            added = added[..Step(added, added.Length, -1)];
        Text = before + added + after;
        MoveTo(before.Length + added.Length);
    }

    /// Removes the selection, or the next letter to one side.
    internal void Delete(int way)
    {
        if (anchor == Caret) anchor = Step(Text, Caret, way);
        Insert("");
    }

    internal void Move(int way, bool select)
    {
        if (!select && anchor != Caret) MoveTo(way < 0 ? SelectionStart : SelectionEnd);
        else MoveTo(Step(Text, Caret, way), select);
    }

    internal void MoveTo(int place, bool select = false)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!select) anchor = Caret;
    }

    internal void SelectAll()
    {
        anchor = 0;
        Caret = Text.Length;
    }

    /// The end of the next letter, or the start of the one before.
    static int Step(string text, int from, int way)
    {
        if (way > 0) return from >= text.Length ? from : from + StringInfo.GetNextTextElementLength(text, from);
        var at = 0;
        while (at < from)
        {
            var next = at + StringInfo.GetNextTextElementLength(text, at);
            if (next >= from) return at;
            at = next;
        }
        return 0;
    }

    static int Letters(string text) => new StringInfo(text).LengthInTextElements;

    /// Pasted text may hold line ends and other marks that have no picture.
    string Clean(string text)
    {
        var clean = new StringBuilder(text.Length);
        foreach (var letter in text)
            if (!char.IsControl(letter))
            {
                if (!Refused.Contains(letter)) clean.Append(letter);
            }
            else if (letter is '\n' or '\t' && clean.Length > 0) clean.Append(' ');
        return clean.ToString();
    }
}
