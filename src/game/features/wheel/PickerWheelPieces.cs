namespace Orvane.SceneFlow;

/// What is on a wheel, clockwise from the top, and how often each piece comes.
public class PickerWheelPieces : DataAsset
{
    /// Of half a piece: the wheel never stops on a line.
    const float Padding = 0.75f;

    [Designer] public readonly PickerWheelPiece[] wheelPieces;

    public float PieceAngle => 360f / wheelPieces.Length;

    public int GetRandomPieceIndex()
    {
        float all = 0, passed = 0;
        foreach (var piece in wheelPieces) all += piece.Chance;
        if (all <= 0)
            Log.Error($"{Name}: all chances are 0, so the first piece always wins. Give one of them a chance.", this);
        var drawn = Dice.Value * all;
        for (var i = 0; i < wheelPieces.Length; i++)
        {
            passed += wheelPieces[i].Chance;
            if (wheelPieces[i].Chance > 0 && drawn <= passed) return i;
        }
        return 0;
    }

    /// How far the wheel is turned when the pointer stands on this piece.
    public float GetRandomAngle(int piece)
    {
        var half = PieceAngle / 2 * Padding;
        return PieceAngle * piece + Dice.Range(-half, half);
    }
}

public class PickerWheelPiece
{
    [Designer] public readonly ETypeResource TypeResource;
    [Designer] public readonly int Number;
    [Designer] public readonly Sprite Icon;
    [Designer] public readonly float Chance = 1;
}
