namespace Orvane.UI;

/// A button that knows its words.
public class UIButtonText : UIButton
{
    [Designer] Text label;

    public Text Label => label;
}
