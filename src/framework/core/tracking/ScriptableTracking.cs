namespace Orvane;

/// Something that can be reported to the services that measure the game.
public interface ITracking
{
    void Track();
}

/// One event of one such service, named by designers. The services bring the kinds.
public abstract class ScriptableTracking : DataAsset, ITracking
{
    [Designer] protected string developerDescription = "";

    public abstract void Track();
}
