namespace Lavafall;

/// The layers of the board that code asks for, by their numbers.
public static class BoardLayers
{
    public static int Ground => Layers.Index("Ground");
    public static int Pin => Layers.Index("Pin");
    public static int Ball => Layers.Index("Ball");
    public static int Water => Layers.Index("Water");
    public static int Fire => Layers.Index("Fire");
    public static int Stone => Layers.Index("Stone");
    public static int Rope => Layers.Index("Rope");
    public static int Enemy => Layers.Index("Enemy");
    public static int Die => Layers.Index("Die");
    public static int Input => Layers.Index("Input");
}
