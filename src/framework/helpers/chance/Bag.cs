namespace Orvane;

/// Draws an index by chance; one with twice the weight comes twice as often, and one without weight never.
public class Bag
{
    readonly float[] _cumulativeWeights;
    readonly float _totalWeight;

    public Bag(float[] weights)
    {
        _cumulativeWeights = new float[weights.Length];
        for (var i = 0; i < weights.Length; i++) _cumulativeWeights[i] = _totalWeight += weights[i];
    }

    /// -1 when the bag is empty.
    public int Take()
    {
        var (drawn, below) = (Dice.Range(0, _totalWeight), 0f);
        for (var i = 0; i < _cumulativeWeights.Length; below = _cumulativeWeights[i++])
            if (drawn <= _cumulativeWeights[i] && _cumulativeWeights[i] > below) return i;
        return _cumulativeWeights.Length - 1;
    }
}

/// Draws the index of an item, whose weight comes from the item itself.
public class Bag<T>(T[] sources, Converter<T, float> selector)
{
    readonly Bag _bag = new(Array.ConvertAll(sources, selector));

    public int Take() => _bag.Take();
}
