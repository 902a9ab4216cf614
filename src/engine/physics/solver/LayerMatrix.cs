namespace Lavafall.Engine.Solver;

/// A yes or no for each pair of the 32 layers, the same in both directions. A new one says yes to all.
sealed class LayerMatrix
{
    readonly uint[] rows = new uint[32];

    public LayerMatrix() => Array.Fill(rows, uint.MaxValue);

    public bool this[int a, int b]
    {
        get => (rows[a] >> b & 1) != 0;
        set
        {
            Set(a, b, value);
            Set(b, a, value);
        }
    }

    /// The layers to which this one says yes.
    public uint Of(int layer) => rows[layer];

    void Set(int row, int bit, bool on) => rows[row] = on ? rows[row] | 1u << bit : rows[row] & ~(1u << bit);
}
