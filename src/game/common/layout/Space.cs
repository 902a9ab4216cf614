namespace Orvane.SceneFlow;

// How much there is to see.
public static partial class CommonUtil
{
    /// What the main camera sees, in world units. In a wide window it is much more than the board.
    public static Vector2 GetScreenSizeInWorld()
    {
        var height = 2 * (Camera.Main.Alive()?.Size ?? Camera.RestingSize);
        return new(height * Screen.Window.Width / Screen.Height, height);
    }
}
