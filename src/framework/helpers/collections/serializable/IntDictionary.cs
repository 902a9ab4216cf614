/*
 * Stores int pairs for designers as two parallel lists and hands them to the base class, which
 * builds the dictionary from them.
 */
namespace Orvane.Apex.Serialization.Collections.Generic;

public class IntDictionary : SerializableDictionary<int, int>
{
    [Designer] List<int>? keys;
    [Designer] List<int>? values;

    protected override List<int>? GetKeys() => keys;
    protected override List<int>? GetValues() => values;
    protected override void SetKeys(List<int> keys) => this.keys = keys;
    protected override void SetValues(List<int> values) => this.values = values;
}
