/// <summary>
/// Closes the generic observer over int, with its behaviour unchanged.
/// </summary>
public class UITextWithIntValueObserver : UITextValueObserver<int>;
