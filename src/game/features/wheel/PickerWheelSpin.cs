namespace Orvane.SceneFlow;

/// One of the two wheels. The prize is drawn and noted as soon as it turns; when it stands, the prize is shown large and
/// flies off.
public class PickerWheelSpin : GameComponent
{
    const float WholeTurns = 3 * 360;

    [Designer] PickerWheelPieces pieces;

    /// Instead, for who has no kingdom yet: bombs and shields would be worth nothing to him.
    [Designer] PickerWheelPieces piecesBeforeKingdom;
    [Designer] string pageKingdom = "kingdom_page";
    [Designer] Home home;
    [Designer] Transform wheelCircle;
    [Designer] PickerWheelItem wheelPiecePrefab;
    [Designer] Transform wheelPiecesParent;
    [Designer] RewardFlight rewardFlight;

    /// Over the wheel.
    [Designer] PickerWheelItem won;

    /// What it is good for, until the next spin; in the order of `ETypeResource`.
    [Designer] LocaleTextComponent textWon;
    [Designer] LocaleText[] wonTexts;

    /// Of the prize, before it flies.
    [Designer] public readonly float timeToSee = 1;

    /// To the side, where the wheel waits while the other one is there.
    [Designer] float rangeMove = 1500;
    [Designer] float timeMove = 0.8f;

    bool isSpinning;

    UIRect Place => (UIRect)Transform;

    protected override void OnCreated()
    {
        if (!home.IsOpen(pageKingdom)) pieces = piecesBeforeKingdom;
        for (var i = 0; i < pieces.wheelPieces.Length; i++)
        {
            var item = ObjectUtils.InstantiateTemplate(wheelPiecePrefab, wheelPiecesParent);
            item.Transform.SetRotationZ(-pieces.PieceAngle * i);
            item.Init(pieces.wheelPieces[i]);
        }
    }

    public void Appear(bool atOnce) => Slide(0, atOnce);

    public void Disappear(bool atOnce) => Slide(rangeMove, atOnce);

    void Slide(float x, bool atOnce)
    {
        SceneObject.SetActive(true);
        if (atOnce) Arrive();
        else Tween.AnchoredPositionX(Place, x, timeMove).OnComplete(Arrive);

        void Arrive()
        {
            Place.SetAnchoredPositionX(x);
            SceneObject.SetActive(x == 0);
        }
    }

    /// What it costs must have been paid before, in the same step. `makeRoom` goes before the words that tell the prize.
    public void OnSpin(float spinDuration, bool isAds, Action makeRoom)
    {
        if (isSpinning) return;
        isSpinning = true;
        textWon.SceneObject.SetActive(false);
        var index = pieces.GetRandomPieceIndex();
        var piece = pieces.wheelPieces[index];
        var reason = isAds ? "purchase" : "reward";
        Need<ScreenDebt>().Owe(new OwedReward(piece.TypeResource, piece.Number, reason, "picker_wheel"));

        var target = pieces.GetRandomAngle(index);
        Tween.Custom(wheelCircle.EulerAngles.Z, target + WholeTurns, (spinDuration, Ease.OutCubic),
            angle => wheelCircle.SetRotationZ(angle), this).OnComplete(() =>
        {
            wheelCircle.SetRotationZ(target);
            isSpinning = false;
            makeRoom();
            if (Need<ScreenDebt>().Pay()) ShowPrize(piece);
        });
    }

    void ShowPrize(PickerWheelPiece piece)
    {
        won.Init(piece);
        textWon.SceneObject.SetActive(true);
        textWon.Variable = wonTexts[(int)piece.TypeResource];
        won.SceneObject.SetActive(true);
        won.Transform.SetScale(0.3f);
        Tween.Scale(won.Transform, 1, new(0.3f) { Ease = Ease.OutBack });
        After(timeToSee, () =>
        {
            rewardFlight.Start(piece.TypeResource, piece.Number, won.Icon);
            won.SceneObject.SetActive(false);
        });
    }
}
