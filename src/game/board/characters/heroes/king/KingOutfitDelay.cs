namespace Lavafall;

/// Puts the Christmas costume on the king shortly after his level has begun, in a puff of magic.
public sealed class KingOutfitDelay : GameComponent
{
    [Designer] KingOutfitModifier? outfitModifier;
    [Designer] float delayTime = 1.5f, delayTimeFx = 1;
    [Designer] SceneObject fx;

    protected override void OnStarted()
    {
        After(delayTimeFx, ShowFx);
        After(delayTime, Change);
    }

    void ShowFx() => fx.SetActive(true);

    void Change()
    {
        (outfitModifier.Alive() ?? Need<KingOutfitModifier>()).SetNoelSkins();
        ShowFx();
    }
}
