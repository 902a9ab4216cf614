using Lavafall.Engine;

namespace Orvane;

/// Draws an index by chance; one with twice the weight comes twice as often.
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
        var drawn = Dice.Range(0, _totalWeight);
        int low = 0, high = _cumulativeWeights.Length - 1;
        while (high > low)
        {
            var middle = (low + high) / 2;
            if (drawn > _cumulativeWeights[middle]) low = middle + 1;
            else if (drawn >= (middle == 0 ? 0 : _cumulativeWeights[middle - 1])) return middle;
            else high = middle;
        }
        return _cumulativeWeights.Length - 1;
    }
}

/// Draws the index of an item, whose weight comes from the item itself.
public class Bag<T>(T[] sources, Converter<T, float> selector)
{
    readonly Bag _bag = new(Array.ConvertAll(sources, selector));

    public int Take() => _bag.Take();
}
