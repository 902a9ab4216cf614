/*
 * One event fetches a review ticket ahead of time; the other shows the card with it, or requests a
 * ticket on the spot if none is there. An IOException while showing leads to OpenStore. Without
 * ServiceSettings.SimulateMobile, both events do nothing.
 */
namespace Orvane.SceneFlow;

/// Shows the store's card for ratings. When that fails, the store's page opens instead.
public class AppRatingComponent : GameComponent
{
    [Designer] ScriptableEventNoParam initReviewEvent, reviewEvent, reviewEndedEvent;

    ReviewTicket? ticket;
    /// <summary>
    /// Held from the request until the launch has returned or failed, so that another event
    /// meanwhile is ignored.
    /// </summary>
    bool isShowing;

    protected override void OnCreated()
    {
        Listen(initReviewEvent, () => Prepare().Forget());
        Listen(reviewEvent, () => Show().Forget());
    }

    /// Ahead of time: when it fails, nobody needs to know yet.
    async Task Prepare()
    {
        if (!ServiceSettings.SimulateMobile) return;
        try { ticket = await OutsideServices.Review.Request(); }
        catch (IOException) { }
    }

    async Task Show()
    {
        if (!ServiceSettings.SimulateMobile || isShowing) return;
        isShowing = true;
        try
        {
            var prepared = ticket ?? await OutsideServices.Review.Request();
            // Cleared before the launch: a ticket serves one attempt, even one that fails.
            ticket = null;
            await OutsideServices.Review.Launch(prepared);
            reviewEndedEvent.Raise();
        }
        catch (IOException failure) { OpenStore(failure.Message); }
        finally { isShowing = false; }
    }

    void OpenStore(string reason)
    {
        if (HeartSettings.StoreAddress != "") C.GotoStore();
        else Log.Warning($"The game can't be rated now, and no address leads to its store page: {reason}", this);
    }
}
