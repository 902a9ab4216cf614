/*
 * Stress-tests the object tree by letting hooks change it at random. The test makes three changes
 * a frame through ChangeSomething, and the hooks of Living call it again, so changes nest inside
 * each other's hooks. Living asserts the order of its own hooks by its flags, and Check compares
 * the settled state between frames. The statics all, dice and depth are shared by these and reset
 * at the start of each test.
 */
namespace Lavafall.Engine.Tests.Objects;

/// Objects whose hooks create, copy, destroy, move and switch each other at random. Whatever happens, each component
/// lives its life in order, and is switched on exactly when it should be.
public class RandomLifeTests
{
    /// <summary>
    /// A threshold for making and copying, no strict limit: with 59 objects a tree of three may
    /// still be copied, which gives 62.
    /// </summary>
    const int MostObjects = 60;
    static Random dice = new(0);
    static readonly List<SceneObject> all = [];
    static int depth;

    sealed class Living : Component
    {
        internal bool IsCreated, IsOn, IsStarted, IsGone;

        protected internal override void OnCreated()
        {
            Assert.False(IsCreated || IsGone);
            // The flag is set before the change, here and in the other hooks, because the change
            // may switch or destroy this very component, whose next hook then tests the flag.
            IsCreated = true;
            ChangeSomething();
        }

        protected internal override void OnEnabled()
        {
            Assert.True(IsCreated && !IsOn && !IsGone);
            IsOn = true;
            ChangeSomething();
        }

        protected internal override void OnStarted()
        {
            Assert.True(IsOn && !IsStarted && !IsGone);
            IsStarted = true;
            ChangeSomething();
        }

        protected internal override void Tick() => Step();
        protected internal override void FixedTick() => Step();
        protected internal override void LateTick() => Step();

        void Step()
        {
            Assert.True(IsOn && IsStarted && !IsGone);
            if (dice.Next(10) == 0) ChangeSomething();
        }

        protected internal override void OnDisabled()
        {
            Assert.True(IsOn && !IsGone);
            IsOn = false;
            ChangeSomething();
        }

        protected internal override void OnDestroyed()
        {
            Assert.True(IsCreated && !IsOn && !IsGone);
            IsGone = true;
            ChangeSomething();
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_component_lives_in_order(int seed)
    {
        (dice, depth) = (new(seed), 0);
        all.Clear();
        using var game = new TestRuntime();
        for (var frame = 0; frame < 1000; frame++)
        {
            for (var i = 0; i < 3; i++) ChangeSomething();
            game.Frames(1);
            all.RemoveAll(one => one == null);
            foreach (var one in all) Check(one);
            // An assertion that fails in a step does not reach the test by itself; the runtime
            // keeps it in game.Errors.
            if (game.Errors.Count > 0) Assert.Fail(game.Errors[0]);
        }
    }

    static void Check(SceneObject one)
    {
        var above = one.Transform.Parent;
        Assert.Equal(one.ActiveSelf && (above == null || above.SceneObject.ActiveInHierarchy), one.ActiveInHierarchy);
        foreach (var living in one.GetComponents<Living>())
        {
            Assert.Equal(one.ActiveInHierarchy && living.Enabled, living.IsOn);
            Assert.Equal(living.IsOn, living.IsActiveAndEnabled);
            // An object that was never active may still lack OnCreated; an active one must have
            // had it, even if the component is disabled.
            Assert.True(living.IsCreated || !one.ActiveInHierarchy);
        }
    }

    static void ChangeSomething()
    {
        // Depths 0 to 3 pass, so changes nest up to four deep; without this end they could set
        // each other off without limit.
        if (depth > 3) return;
        depth++;
        var (one, other) = (Pick(), Pick());
        switch (dice.Next(10))
        {
            case 0 or 1 when all.Count < MostObjects:
                all.Add(new SceneObject("new", dice.Next(3) > 0 ? other?.Transform : null));
                all[^1].AddComponent<Living>();
                break;
            // The new parent may lie inside the copied tree, which then grows with each copy; from
            // ten components on it is copied no more.
            case 2 when one != null && all.Count < MostObjects && one.GetComponentsInChildren<Living>(true).Count < 10:
                Remember(one.Copy(dice.Next(2) == 0 ? other?.Transform : null));
                break;
            case 3 when dice.Next(3) == 0:
                one?.DestroyNow();
                break;
            case 4 when dice.Next(3) == 0:
                one?.Destroy();
                break;
            // A parent that is the object itself or lies below it would close a circle, which the
            // transform refuses with an exception.
            case 5 when one != null && (other == null || !IsBelow(other.Transform, one.Transform)):
                one.Transform.SetParent(other?.Transform);
                break;
            case 6 or 7:
                one?.SetActive(dice.Next(3) > 0);
                break;
            case 8 when one?.GetComponent<Living>() is { } living:
                if (dice.Next(4) == 0) living.DestroyNow();
                else living.Enabled = dice.Next(3) > 0;
                break;
            case 9:
                one?.AddComponent<Living>();
                break;
        }
        depth--;
    }

    /// <summary>
    /// Null when the list is empty or the picked object is destroyed; as a parent, null means the
    /// top level.
    /// </summary>
    static SceneObject? Pick() => all.Count == 0 ? null : all[dice.Next(all.Count)].Alive();

    static void Remember(SceneObject copy)
    {
        // Hooks that ran during the copying may already have destroyed it.
        if (copy == null) return;
        all.Add(copy);
        foreach (var child in copy.Transform.Children) Remember(child.SceneObject);
    }

    static bool IsBelow(Transform? node, Transform above)
    {
        for (; node != null; node = node.Parent)
            if (node == above) return true;
        return false;
    }
}
