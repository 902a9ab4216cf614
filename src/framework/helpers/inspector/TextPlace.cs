/*
 * Names the places and styles of text for the attributes' properties; the first name of each enum
 * is 0, the value of a property left unset.
 */
namespace Orvane.Apex;

public enum TextAlignment { Left, Center, Right }

/// <summary>
/// Ordered row by row, so the number is row * 3 + column: MiddleRight is 1 * 3 + 2 = 5.
/// </summary>
public enum TextAnchor
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

public enum FontStyle { Normal, Bold, Italic, BoldAndItalic }
