/*
 * Steps through the pages by one counter, which Show sets to 0 and each tap raises, until it
 * passes the last page and the callback runs.
 */
namespace Orvane.SceneFlow;

/// Explains the tower on the first visit, page after page. On the first one the contestants stand before the shade.
public class ChessTowerTutorial : GameComponent
{
    const float TimeToRead = 1;

    [Designer] SceneObject[] pages;
    [Designer] Button buttonClick;
    [Designer] Transform shade, figures;

    Action? done;
    int page;

    protected override void OnCreated() => buttonClick.OnClick.Add(() => ShowPage(page + 1));

    public void Show(Action done)
    {
        this.done = done;
        SceneObject.SetActive(true);
        ShowPage(0);
    }

    /// <summary>
    /// With 3 pages, the third tap gives 3: no page matches, the shade goes, and done is called.
    /// </summary>
    void ShowPage(int next)
    {
        page = next;
        for (var i = 0; i < pages.Length; i++) pages[i].SetActive(i == page);
        shade.SceneObject.SetActive(page < pages.Length);
        if (page == 0) figures.SetAsLastSibling();
        else shade.SetAsLastSibling();
        if (page == pages.Length)
        {
            SceneObject.SetActive(false);
            done?.Invoke();
            return;
        }
        // Locked for a second on each page, so that a quick double tap can't skip one.
        buttonClick.Interactable = false;
        After(TimeToRead, () => buttonClick.Interactable = true);
    }
}
