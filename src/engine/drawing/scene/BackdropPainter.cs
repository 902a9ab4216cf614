using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Draws the scene behind the board. While nothing about it moves, it is drawn once and copied in each frame.
sealed class BackdropPainter(SpriteBatch batch, Display display) : IDisposable
{
    readonly record struct Sight(Sprite? Scene, Matrix3x2 Place, Vector2 CameraAt, float CameraSize, Color Tint);

    readonly WindowLayer still = new(display);
    Sight last;
    bool isDrawn;

    internal void Draw(Sprite scene, in Matrix3x2 place, in Look look)
    {
        var camera = Camera.Main;
        var sight = new Sight(scene, place, camera?.Transform.Position2D ?? default,
            camera?.Size ?? Camera.RestingSize, look.Tint);
        if (sight != last || look.Material is not null)
        {
            (last, isDrawn) = (sight, false);
            DrawLayers(sight, look);
            return;
        }
        if (!isDrawn || !still.IsCurrent)
        {
            var empty = still.Get().Canvas;
            empty.Clear();
            using (batch.On(empty)) DrawLayers(sight, look);
            isDrawn = true;
        }
        batch.Flush();
        var canvas = display.Canvas;
        canvas.Save();
        canvas.ResetMatrix();
        still.Get().Draw(canvas);
        canvas.Restore();
    }

    public void Dispose() => still.Dispose();

    void DrawLayers(in Sight sight, in Look look)
    {
        if (sight.Scene!.Parts.Count == 0) DrawLayer(sight.Scene, sight, look);
        foreach (var layer in sight.Scene.Parts) DrawLayer(layer, sight, look);
    }

    /// A layer follows the camera's way and its zoom by the share that its depth gives.
    void DrawLayer(Sprite layer, in Sight sight, in Look look)
    {
        var size = Camera.RestingSize * MathF.Pow(sight.CameraSize / Camera.RestingSize, layer.Depth);
        var toView = sight.Place * Camera.View(sight.CameraAt * layer.Depth, 0, size);
        batch.DrawBackdrop(layer, display.Fit.Visible, toView, look);
    }
}
