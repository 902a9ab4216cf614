namespace Orvane.SceneFlow;

/// One picture story and the pieces that the player has found.
public class PuzzleChapterData : ScriptableVariableCustom
{
    [Designer] Sprite background;
    [Designer] LocaleText textName;

    /// What has happened there: who has found all pieces may read it.
    [Designer] LocaleText textTale;
    [Designer] public readonly PuzzleUnitData[] listPuzzleUnitData;
    [Designer] bool isCommingSoon;
    /// Lies in no ordinary chest: a level of its own names it, and with it comes whatever else is missing.
    [Designer] PuzzleUnitData? lastPiece;

    public Sprite Background_ => background;
    public LocaleText TextName => textName;
    public LocaleText TextTale => textTale;

    /// Announced, but not playable yet.
    public bool IsCommingSoon => isCommingSoon;

    public bool IsUnlock { get => Load<bool>("IsUnlock"); set => Save("IsUnlock", value); }
    public bool IsGetReward { get => Load<bool>("IsGetReward"); set => Save("IsGetReward", value); }

    /// The player has been led to its chest.
    public bool IsTold { get => Load<bool>("IsTold"); set => Save("IsTold", value); }

    public int UnitCurrentIndex { get => Load<int>("CurrentUnitIndex"); set => Save("CurrentUnitIndex", value); }

    public bool IsComplete => Array.TrueForAll(listPuzzleUnitData, unit => unit.IsUnlock);
    public int PiecesFound => Array.FindAll(listPuzzleUnitData, unit => unit.IsUnlock).Length;
    public float RatioComplete => PiecesFound / (float)listPuzzleUnitData.Length;

    /// By chance, one of the pieces still missing.
    public PuzzleUnitData UnitPrepareUnlockData => Array.FindAll(listPuzzleUnitData, IsInChests).PickRandom() ?? listPuzzleUnitData[0];

    internal bool LacksLastPiece => lastPiece is { IsUnlock: false };
    internal bool IsOpen => !isCommingSoon && !IsComplete;

    /// Ordinary chests still hold some of it.
    internal bool IsToBeFound => !isCommingSoon && Array.Exists(listPuzzleUnitData, IsInChests);

    internal void Find(PuzzleUnitData piece)
    {
        piece.IsUnlock = true;
        if (piece != lastPiece) return;
        IsUnlock = true;
        foreach (var missed in listPuzzleUnitData) missed.IsUnlock = true;
    }

    bool IsInChests(PuzzleUnitData piece) => piece != lastPiece && !piece.IsUnlock;
}

/// One piece of a picture story.
public class PuzzleUnitData : ScriptableVariableCustom
{
    [Designer] Sprite spriteCollect, spriteRender;
    [Designer] Vector2 archorPosition;

    public bool IsUnlock { get => Load<bool>("IsUnlock"); set => Save("IsUnlock", value); }

    /// As it comes out of a chest.
    public Sprite SpriteCollect => spriteCollect;

    /// As it lies in the picture, and where its middle is, from that of the picture.
    public Sprite SpriteRender => spriteRender;
    public Vector2 ArchorPosition => archorPosition;
}
