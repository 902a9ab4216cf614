namespace Lavafall;

/// A hero who comes onto the board, and may leave it again after his win.
public interface IWalkingHero
{
    ECharacterState State { get; }
    bool IsRight { get; }
    void Flip();
    void Run();
    void Slide();
    /// He stands where he is.
    void Rest();
    /// From now on he goes where he is led.
    void StopSeeking() { }
    /// He has come to the end of his way out.
    void Leave();
}
