namespace Orvane.SceneFlow;

/// A scene behind the board that gets better with the player's success: one side after half of the goal, the other at
/// the end.
public class BGProgress : GameComponent
{
    [Designer] protected SceneObject winLeftObj;
    [Designer] protected SceneObject winRightObj;
    [Designer] protected EBGProgressWin typeWin = EBGProgressWin.BG_RIGHT;
    [Designer] EBGProgressType typeBG;
    protected bool isWinHaftProgress;

    public EBGProgressType TypeBG => typeBG;

    SceneObject HalfObject => typeWin == EBGProgressWin.BG_RIGHT ? winRightObj : winLeftObj;
    SceneObject EndObject => typeWin == EBGProgressWin.BG_RIGHT ? winLeftObj : winRightObj;

    public Vector3 PosHalfProgress() => HalfObject.Transform.Position;
    public Vector3 PosEndProgress() => EndObject.Transform.Position;

    /// `position` is where the coins start that pay for it.
    public virtual void WinHaftProgress(Vector3 position)
    {
        HalfObject.SetActive(true);
        isWinHaftProgress = true;
    }

    public virtual void Win(Vector3 position) => EndObject.SetActive(true);
    public virtual void Lose() { }

    protected override void OnCreated()
    {
        winLeftObj.SetActive(false);
        winRightObj.SetActive(false);
    }
}

/// The side on which the first half of a level's goal shows.
public enum EBGProgressWin { BG_LEFT = 0, BG_RIGHT = 1 }

public enum EBGProgressType { BG_WINDOW = 0 }
