namespace Orvane.SceneFlow;

/// The root of a level that plays in a house instead of on a board of pins.
public class LevelHome : LevelRoot
{
    public LevelHome() => camZoomSizeLose = 5;

    protected override bool IsShownFromNear(ECharacterDieReason reason) =>
        reason is ECharacterDieReason.Kill or ECharacterDieReason.Stun;
}
