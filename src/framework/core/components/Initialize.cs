namespace Orvane;

/// One step of the start of the game. RuntimeInitializer calls them in the order that designers chose.
public abstract class Initialize : GameComponent
{
    public abstract void Init();
}
