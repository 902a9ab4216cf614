namespace Orvane.SceneFlow;

/// Counts the spins of the wheel: so many bring one of the super wheel.
public class SuperWheelSpins : DataAsset, IGivesAgain, ICallsPlayer
{
    [Designer] public readonly int Needed;
    [Designer] FreeClock freeSpin;

    /// Since the last one of the super wheel.
    public int Count { get => Data.Load("keyNumSpin", 0); set => Data.Save("keyNumSpin", value); }

    public bool IsSuper => Count >= Needed;

    /// Until one of the two turns for nothing.
    public int HoursLeft => IsSuper ? 0 : (int)System.Math.Ceiling(freeSpin.Left.TotalHours);
    public bool IsForAd => true;
    bool ICallsPlayer.CallsPlayer => HoursLeft == 0;
}
