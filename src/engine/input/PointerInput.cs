namespace Lavafall.Engine;

/// Takes the player's messages at the start of a frame and makes callbacks and readable state of them.
sealed class PointerInput
{
    readonly List<Finger> fingers = [new(0)];
    readonly List<Finger> shown = [];
    Finger last;

    internal PointerInput() => last = fingers[0];

    internal InputQueue Queue { get; } = new();
    internal PointerRoute Route { get; } = new();
    internal KeyState Keys { get; } = new();
    internal Focus Focus { get; } = new();
    internal bool SeveralFingers { get; set; } = true;
    internal bool IsHand { get; set; }

    /// When a finger last went down beside all interface, in real time.
    internal double LastOnBoard { get; private set; } = double.NegativeInfinity;

    /// By the calendar, which goes on while the computer sleeps.
    internal DateTime LastTouch { get; private set; } = Calendar.Now;

    /// The first finger that is down, else the one that was used last.
    internal Finger Main => shown.Count > 0 ? shown[0] : last;
    internal IReadOnlyList<Finger> Fingers => shown;

    internal void Deliver()
    {
        BeginFrame();
        while (Queue.TryPeek(out var message) && !MustWait(message))
        {
            Queue.Drop();
            Take(message);
        }
        foreach (var finger in shown)
            if (finger.Phase == FingerPhase.Still) finger.Gesture.Stay();
    }

    /// Ends whatever fingers are doing, without clicks.
    internal void LetGo()
    {
        for (var i = 0; i < fingers.Count; i++) Release(fingers[i].Id, clicks: false);
    }

    void BeginFrame()
    {
        Keys.BeginFrame();
        shown.Clear();
        foreach (var finger in fingers)
        {
            finger.Phase = finger.IsDown ? FingerPhase.Still : FingerPhase.Away;
            if (finger.IsDown) shown.Add(finger);
        }
    }

    /// A finger goes down or up once in a frame: those who look at its state would miss a tap between two frames.
    bool MustWait(in InputMessage message) => message.Kind is InputKind.Press or InputKind.Release or InputKind.Cancel
        && Find(message.Finger) is { Phase: FingerPhase.Began or FingerPhase.Ended };

    void Take(in InputMessage message)
    {
        switch (message.Kind)
        {
            case InputKind.Press:
                Press(message);
                break;
            case InputKind.Move:
                Move(message);
                break;
            case InputKind.Release:
                Move(message);
                Release(message.Finger, clicks: true);
                break;
            case InputKind.Cancel:
                Release(message.Finger, clicks: false);
                break;
            case InputKind.Wheel:
                Route.Wheel(message.Position, message.Lines);
                break;
            case InputKind.KeyDown:
                Keys.Press(message.Key);
                Focus.Press(message.Key, message.Modifiers);
                break;
            case InputKind.KeyUp:
                Keys.Release(message.Key);
                break;
            case InputKind.Text:
                Focus.Type(message.Text!);
                break;
        }
    }

    void Press(in InputMessage message)
    {
        if (!SeveralFingers && shown.Count > 0) return;
        var finger = Find(message.Finger);
        if (finger == null) fingers.Add(finger = new(message.Finger));
        if (finger.IsDown) return;
        finger.Phase = FingerPhase.Began;
        finger.Position = finger.PressPosition = message.Position;
        shown.Add(last = finger);
        LastTouch = Calendar.Now;
        if (Route.FindGraphic(message.Position) == null) LastOnBoard = Runtime.Current.Clock.UnscaledNow;
        Focus.LeaveUnless(finger.Gesture.Press());
    }

    void Move(in InputMessage message)
    {
        if (Find(message.Finger) is not { } finger || finger.Position == message.Position) return;
        var way = message.Position - finger.Position;
        finger.Position = message.Position;
        last = finger;
        if (!finger.IsDown) return;
        if (finger.Phase == FingerPhase.Still) finger.Phase = FingerPhase.Moved;
        finger.Gesture.Move(way);
    }

    void Release(int id, bool clicks)
    {
        if (Find(id) is not { IsDown: true } finger) return;
        finger.Phase = FingerPhase.Ended;
        finger.Gesture.Release(clicks);
    }

    Finger? Find(int id)
    {
        foreach (var finger in fingers)
            if (finger.Id == id) return finger;
        return null;
    }
}
