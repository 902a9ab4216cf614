namespace Orvane.Scriptable.ExLib;

/// A set of layers for physics queries, chosen by name. Names that no layer has are left out.
public class LayerNamesToMask : DataAsset
{
    [Designer] StringConstant[] layerNames;

    public StringConstant[] LayerNames { get => layerNames; protected set => layerNames = value; }

    public int AsMask
    {
        get
        {
            var mask = 0;
            foreach (var name in layerNames)
                if (Layers.Index(name.Value) is >= 0 and var layer) mask |= 1 << layer;
            return mask;
        }
    }
}
