namespace Orvane.SceneFlow;

/// What the game tells unasked, and when: one at a time, of each list the first that is due.
public class NewsInOrder : DataAsset
{
    const int LevelsBetweenOffers = 5;
    const string LastOfferKey = "index_of_last_offer";

    /// Over a won level.
    [Designer] readonly News[] victory = [];

    /// At home, as soon as nothing lies over it: what the player has won or wished for.
    [Designer] readonly News[] home = [];

    /// One when he comes home, and on each new day there. Whatever else is due waits for his next return.
    [Designer] readonly News[] greeting = [];
    [Designer] IntVariable levelCurrentIndex;

    /// The index of the level that followed.
    int toldBefore = int.MinValue / 2;

    /// Over this victory or the last one something has opened by itself: enough for a while.
    public bool HasJustTold => levelCurrentIndex.Value <= toldBefore + 1;

    public News? AtVictory => First(victory);

    public void NoteToldAtVictory(News news)
    {
        toldBefore = levelCurrentIndex.Value;
        news.NoteTold();
    }

    public News? AtHome(bool greets) => First(home) ?? (greets ? First(greeting) : null);

    public void NoteToldAtHome(News news)
    {
        if (news.isOffer) Data.Save(LastOfferKey, levelCurrentIndex.Value);
        news.NoteTold();
    }

    /// The levels begin anew after the last one.
    bool IsTimeForOffer =>
        Math.Abs(levelCurrentIndex.Value - Data.Load(LastOfferKey, -LevelsBetweenOffers)) >= LevelsBetweenOffers;

    News? First(News[] news) => Array.Find(news, one => one.IsDue && (!one.isOffer || IsTimeForOffer));
}
