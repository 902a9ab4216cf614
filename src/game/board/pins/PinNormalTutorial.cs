namespace Lavafall;

/// The hand that hovers over the first pin and shows how to pull it: some strokes, a rest, and again, until the pin
/// has been pulled.
public sealed class PinNormalTutorial : GameComponent
{
    [Designer] bool isMoveRight;
    /// Of one stroke, there and back.
    [Designer] float timeMove = 0.3f;
    [Designer] float timeBetweenMove = 0.3f;
    [Designer] float timeDelayHandClick = 3;
    [Designer] int numMoveOneTime = 3;
    [Designer] float distanveMove = 1;
    /// What moves; this object unless a template names another.
    [Designer] SceneObject? hand;

    PinNormal? pinNormal;
    Transform place;
    Vector3 start;
    float clock;
    bool isClickPin;

    protected override void OnStarted()
    {
        place = (hand.Alive() ?? SceneObject).Transform;
        start = place.LocalPosition;
        pinNormal = GetComponent<PinNormal>();
        if (pinNormal != null) pinNormal.ActionClick += Stop;
    }

    protected override void Tick()
    {
        if (isClickPin) return;
        clock += Time.Delta;
        var stroke = timeMove + timeBetweenMove;
        var series = stroke * numMoveOneTime;
        if (clock >= series + timeDelayHandClick) clock -= series + timeDelayHandClick;
        var inStroke = clock < series ? clock % stroke : timeMove;
        var way = 1 - MathF.Abs(Math.Min(inStroke / timeMove, 1) * 2 - 1);
        var right = Vector3.Transform(Vector3.UnitX, Angles.ToRotation(place.LocalEulerAngles));
        place.LocalPosition = start + right * (isMoveRight ? way : -way) * distanveMove;
    }

    protected override void OnDestroyed()
    {
        if (pinNormal is not null) pinNormal.ActionClick -= Stop;
    }

    void Stop(PinNormal pin) => isClickPin = true;
}
