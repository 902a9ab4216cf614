namespace Lavafall.Engine;

/// The game stands still, as on a phone behind an advertisement or a question, until everybody who holds it has let go.
/// Then time and sounds go on where they were. Meanwhile the board and its rules hear of no finger, key or link; what
/// lies on top of everything lives in unscaled time and has its buttons.
public static class Standstill
{
    /// Lasts until the answer is disposed.
    public static IDisposable Begin() => new Holder();

    public static bool IsOn => Runtime.Current.Clock.IsHeld;

    sealed class Holder : IDisposable
    {
        readonly Runtime game = Runtime.Current;
        bool hasLetGo;

        internal Holder()
        {
            if (game.Clock.Holders++ > 0) return;
            game.Mixer.Hush();
            game.Input.LetGo();
        }

        public void Dispose()
        {
            if (hasLetGo) return;
            hasLetGo = true;
            if (--game.Clock.Holders == 0) game.Mixer.GoOn();
        }
    }
}
