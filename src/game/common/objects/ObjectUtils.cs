using System.Collections;
using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// Finds, makes and clears objects of a scene; lists that go round.
public static partial class ObjectUtils
{
    public static void AutoGet<T>(this EngineComponent component, ref T? slot, GetDir where = GetDir.Self,
        bool includeInactive = false) where T : class =>
        slot = where switch
        {
            GetDir.Child => component.SceneObject.GetComponentInChildren<T>(includeInactive),
            GetDir.Parent => component.SceneObject.GetComponentInParent<T>(includeInactive),
            _ => component.GetComponent<T>(),
        };

    public static Vector3 AverageVectors(List<Vector3>? vectors)
    {
        if (vectors is null or []) return Vector3.Zero;
        var sum = Vector3.Zero;
        foreach (var vector in vectors) sum += vector;
        return sum / vectors.Count;
    }

    public static Rect FromCenter(this Rect rect, Vector2 center, Vector2 size) => Rect.Around(center, size);

    public static void CopyRigidbody(RigidBody from, RigidBody to)
    {
        to.Mass = from.Mass;
        to.Damping = from.Damping;
        to.AngularDamping = from.AngularDamping;
        to.FixedRotation = from.FixedRotation;
        to.GravityScale = from.GravityScale;
        to.Type = from.Type;
    }

    /// Into 0 to count - 1, going round at both ends.
    public static int Repeat(int value, int count) => count <= 0 ? 0 : Math.Wrap(value, count);

    public static T GetRepeat<T>(this IReadOnlyList<T> list, int index) => list[Repeat(index, list.Count)];

    /// Waits once for what a routine can wait for, then calls.
    public static RoutineHandle TWLEWait(this EngineComponent component, object wait, Action? callback)
    {
        return component.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return wait;
            callback?.Invoke();
        }
    }

    /// Destroys every object that has such a component, the parent included. Assets are never touched.
    public static void ClearChildrenOfType<T>(this Transform parent, bool immediate = false, bool allowAssets = false)
        where T : EngineComponent
    {
        var found = parent.SceneObject.GetComponentsInChildren<T>();
        for (var i = found.Count - 1; i >= 0; i--)
        {
            if (found[i] == null) continue;          // it went with the one after it
            if (immediate) found[i].SceneObject.DestroyNow();
            else found[i].SceneObject.Destroy();
        }
    }

    /// Each with the place where it was found. Only scenes are searched, and only when that is asked for.
    public static List<(T Found, string Place)> GetObjectsOfType<T>(bool scene, bool assets) where T : class =>
        scene ? Runtime.Current.Scenes.FindAll<T>().ConvertAll(found => (found, "scene")) : [];

    public static T? GetSceneObjectOfType<T>() where T : class
    {
        foreach (var found in GetSceneObjectsOfType<T>()) return found;
        return null;
    }

    /// In the active scene, root by root, also on inactive objects.
    public static IEnumerable<T> GetSceneObjectsOfType<T>() where T : class
    {
        foreach (var root in Runtime.Current.Scenes.Active.Roots)
            foreach (var found in root.SceneObject.GetComponentsInChildren<T>(includeInactive: true))
                yield return found;
    }

    public static T InstantiateTemplate<T>(T template, Transform parent, bool connectToTemplate = false)
        where T : EngineComponent => template.SceneObject.Copy(parent).GetComponent<T>()!;
}

/// Where a component is looked for.
public enum GetDir { Self, Child, Parent }
