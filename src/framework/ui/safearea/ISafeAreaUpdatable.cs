namespace Orvane.UI;

/// Places itself by the part of the screen that nothing covers.
public interface ISafeAreaUpdatable
{
    /// Back to what it covers on a screen without notches.
    void ResetRect();

    /// To the screen as it is now.
    void UpdateRect();
}
