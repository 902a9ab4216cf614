namespace Orvane.SceneFlow;

/// Counts the spins of the wheel: so many bring one of the super wheel.
public class SuperWheelSpins : DataAsset
{
    [Designer] public readonly int Needed;

    /// Since the last one of the super wheel.
    public int Count { get => Data.Load("keyNumSpin", 0); set => Data.Save("keyNumSpin", value); }

    public bool IsSuper => Count >= Needed;
}
