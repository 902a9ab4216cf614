namespace Orvane.UI;

// What a screen calls at each step of its life, on itself and on whoever has added hooks to it. It waits for the tasks.

public interface IScreenLifecycleEvent
{
    Task Initialize();
    Task Cleanup();
    internal Task Will(ScreenMove move);
    internal void Did(ScreenMove move);
}

/// The steps of screens that lie on a stack.
public interface IStackLifecycleEvent : IScreenLifecycleEvent
{
    Task WillPushEnter();
    Task WillPushExit();
    Task WillPopEnter();
    Task WillPopExit();
    void DidPushEnter();
    void DidPushExit();
    void DidPopEnter();
    void DidPopExit();

    Task IScreenLifecycleEvent.Will(ScreenMove move) => move switch
    {
        ScreenMove.PushEnter => WillPushEnter(),
        ScreenMove.PushExit => WillPushExit(),
        ScreenMove.PopEnter => WillPopEnter(),
        _ => WillPopExit(),
    };

    void IScreenLifecycleEvent.Did(ScreenMove move)
    {
        switch (move)
        {
            case ScreenMove.PushEnter: DidPushEnter(); break;
            case ScreenMove.PushExit: DidPushExit(); break;
            case ScreenMove.PopEnter: DidPopEnter(); break;
            default: DidPopExit(); break;
        }
    }
}

public interface IPopupLifecycleEvent : IStackLifecycleEvent;

public interface IPageLifecycleEvent : IStackLifecycleEvent;

public interface ISheetLifecycleEvent : IScreenLifecycleEvent
{
    Task WillEnter();
    Task WillExit();
    void DidEnter();
    void DidExit();

    Task IScreenLifecycleEvent.Will(ScreenMove move) => move.Enters() ? WillEnter() : WillExit();

    void IScreenLifecycleEvent.Did(ScreenMove move)
    {
        if (move.Enters()) DidEnter();
        else DidExit();
    }
}
