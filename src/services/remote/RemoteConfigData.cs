/*
 * Keeps the map as two lists, in which a name and its variable share an index, and hands them to
 * the base dictionary through the four overrides.
 */
using Orvane.Apex.Serialization.Collections.Generic;

namespace Orvane;

/// Which variable takes the remote value of which name.
public class RemoteConfigData : SerializableDictionary<string, StringVariable>
{
    [Designer] List<string> keys = [];
    [Designer] List<StringVariable> values = [];

    protected override List<string> GetKeys() => keys;
    protected override List<StringVariable> GetValues() => values;
    protected override void SetKeys(List<string> keys) => this.keys = keys;
    protected override void SetValues(List<StringVariable> values) => this.values = values;
}
