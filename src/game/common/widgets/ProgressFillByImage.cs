/*
 * Rebuilds a row of pieces at each Setup and fills those before the current index.
 */
namespace Orvane.SceneFlow;

/// A progress bar of separate pieces, one for each step.
public class ProgressFillByImage : GameComponent
{
    [Designer] Transform Contain;
    [Designer] ProgressFillByImageItem startPrefab, midPrefab, endPrefab;

    public void Setup(int total, int currentIndex)
    {
        // Backwards, as DestroyNow shortens the list at once.
        for (var i = Contain.Children.Count - 1; i >= 0; i--) Contain.Children[i].SceneObject.DestroyNow();
        for (var i = 0; i < total; i++)
        {
            // A total of 1 gives only the start piece.
            var template = i == 0 ? startPrefab : i == total - 1 ? endPrefab : midPrefab;
            // With 2 of 5, pieces 0 and 1 are filled.
            template.SceneObject.Copy(Contain).GetComponent<ProgressFillByImageItem>()!.SetFill(i < currentIndex);
        }
    }
}

public class ProgressFillByImageItem : GameComponent
{
    [Designer] SceneObject fillObject;

    public void SetFill(bool isFill) => fillObject.SetActive(isFill);
}
