namespace Orvane.SceneFlow;

/// A side of the screen or of an element. The numbers are stored in templates.
public enum Direction { Up = 0, Down = 1, Right = 2, Left = 3 }
