namespace Orvane.SceneFlow;

// The stars that a player has won.
public static partial class UtilEx
{
    /// Shows 1 to 3 stars of a row as won; for any other number, none.
    public static void ActiveObject(Graphic[] darkImages, Graphic[] lightImages, int number)
    {
        var isWon = number is >= 1 and <= 3;
        Show(darkImages, !isWon);
        Show(lightImages, isWon);

        void Show(Graphic[] images, bool shown)
        {
            var count = number is 1 or 2 ? number : images.Length;
            for (var i = 0; i < count; i++) images[i].SceneObject.SetActive(shown);
        }
    }
}
