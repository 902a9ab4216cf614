using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// The root of a level with a board of pins. When the level ends, it slides the board up and away.
public class LevelNormal : LevelRoot
{
    [Designer] BoolVariable? isInLevelNormal;

    public BoolVariable? IsInLevelNormal { get => isInLevelNormal; set => isInLevelNormal = value; }
    public float TimeDelayShowWin { get => timeDelayShowWin; set => timeDelayShowWin = value; }
    public float CamZomSize { get => camZoomSize; set => camZoomSize = value; }

    protected override void WhenCreated()
    {
        if (isInLevelNormal != null) isInLevelNormal.Value = true;
    }

    protected override void WhenDestroyed()
    {
        if (isInLevelNormal != null) isInLevelNormal.Value = false;
    }

    protected override bool IsShownFromNear(ECharacterDieReason reason) => reason == ECharacterDieReason.Kill;
}
