namespace Orvane.SceneFlow;

/// The side to which something moves. The numbers are stored in templates, and aren't those of Direction.
public enum EFourDirection { Top = 0, Down = 1, Left = 2, Right = 3 }
