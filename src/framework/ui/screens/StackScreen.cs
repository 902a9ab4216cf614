namespace Orvane.UI;

/// A popup or a page: it enters by a push, is covered by the next push, uncovered by a pop, and leaves by a pop.
/// Override the steps that matter and call the base first.
public abstract class StackScreen : UIScreen, IStackLifecycleEvent
{
    public virtual Task Initialize() => InitializeViewIn(ViewInitMode.Initialize);
    public virtual Task WillPushEnter() => InitializeViewIn(ViewInitMode.BeforeFirstEnter);
    public virtual Task WillPushExit() => Task.CompletedTask;
    public virtual Task WillPopEnter() => Task.CompletedTask;
    public virtual Task WillPopExit() => Task.CompletedTask;
    public virtual Task Cleanup() => Task.CompletedTask;
    public virtual void DidPushEnter() { }
    public virtual void DidPushExit() { }
    public virtual void DidPopEnter() { }
    public virtual void DidPopExit() { }
}
