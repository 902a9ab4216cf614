namespace Orvane;

public interface IPool<T>
{
    void Prewarm(int size);
    T Request();
    void Return(T member);
}

/// Makes the members of a pool.
public interface IFactory<out T>
{
    T Create();
}
