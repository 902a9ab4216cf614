namespace Lavafall.Engine;

/// Plays a game without a window: steps it by game time, as fast as the processor allows, and taps as a finger does.
/// Tests and recorded solutions use it. Everything is synchronous, and the same for the same seed.
public sealed class GameDriver(Runtime game) : IDisposable
{
    public Runtime Game { get; } = game;

    public void Run(float seconds)
    {
        for (var left = (int)MathF.Round(seconds / Clock.FixedStep); left > 0 && !Game.WantsToQuit; left--) RunFrame();
    }

    public void RunFrame() => Game.Frame(Clock.FixedStep);

    /// Runs until something is so; fails with its description after some seconds of game time.
    public void RunUntil(Func<bool> isSo, string what, float atMost = 30)
    {
        for (var left = atMost / Clock.FixedStep; !isSo(); left--)
        {
            if (left <= 0) throw new TimeoutException($"After {atMost} s of game time it was still not so: {what}");
            RunFrame();
        }
    }

    /// Taps a place on the board, as the camera shows it now.
    public void Tap(Vector2 world) => TapScreen(ToScreen(world));
    public void Tap(SceneObject target) => TapScreen(ScreenPlace(target));

    /// In screen units from the left bottom corner of the picture.
    public void TapScreen(Vector2 screen)
    {
        Game.InputQueue.Press(screen);
        RunFrame();
        Game.InputQueue.Release(screen);
        RunFrame();
    }

    public void Drag(Vector2 fromScreen, Vector2 toScreen, float seconds = 0.2f)
    {
        Game.InputQueue.Press(fromScreen);
        RunFrame();
        var frames = Math.Max(1, (int)(seconds / Clock.FixedStep));
        for (var i = 1; i <= frames; i++)
        {
            Game.InputQueue.Move(Vector2.Lerp(fromScreen, toScreen, i / (float)frames));
            RunFrame();
        }
        Game.InputQueue.Release(toScreen);
        RunFrame();
    }

    /// The first object of this name; fails when there is none.
    public SceneObject Find(string name) => Game.Scenes.FindObject(name)
        ?? throw new InvalidOperationException($"There is no active object named \"{name}\" in the loaded scenes.");

    public T Find<T>() where T : class => Game.Scenes.FindFirst<T>()
        ?? throw new InvalidOperationException($"There is no active {typeof(T).Name} in the loaded scenes.");

    /// Draws the next frame into a PNG file, also without a display.
    public void Screenshot(string file)
    {
        Game.Picture.ScreenshotFile = file;
        RunFrame();
    }

    public void Dispose() => Game.Dispose();

    /// Where on the screen to touch a thing of the board or the interface, or a place so far from it.
    public static Vector2 ScreenPlace(SceneObject target, Vector2 aside = default) => target.Transform is UIRect rect
        ? Canvas.ToScreen(rect.TransformPoint(rect.Rect.Center + aside))
        : ToScreen(target.Transform.Position2D + aside);

    static Vector2 ToScreen(Vector2 world) => Camera.Main?.WorldToScreen(world) ?? Canvas.ToScreen(world);
}
