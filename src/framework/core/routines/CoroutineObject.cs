/*
 * Starts a component's routine from a typed delegate and its arguments, one class for each number
 * of arguments. Start wraps both in a parameterless function for TryRun in the base class, which
 * decides whether it may run, stops the old routine and starts the new one. The wrapper also
 * stores the delegate, so that happens only when a start goes ahead.
 */
using System.Collections;

namespace Orvane.ExLib.Coroutines;

// The routines get up to four arguments. Start refuses, and changes nothing, while a routine runs (unless forced) or
// while the owner's object is inactive.

public class CoroutineObject(EngineComponent owner) : CoroutineObjectBase(owner)
{
    Func<IEnumerator>? routine;

    /// <summary>
    /// Null until a first start; afterwards it stays set when the routine ends or is stopped, so
    /// ask IsProcessing whether one runs.
    /// </summary>
    public Func<IEnumerator>? GetRoutine() => routine;

    /// <summary>
    /// Even a forced start gives false while the owner's object is inactive, and what ran before is
    /// then not stopped.
    /// </summary>
    public bool Start(Func<IEnumerator> routine, bool force = false) =>
        TryRun(() => (this.routine = routine)(), force);
}

public class CoroutineObject<T>(EngineComponent owner) : CoroutineObjectBase(owner)
{
    Func<T, IEnumerator>? routine;

    public Func<T, IEnumerator>? GetRoutine() => routine;

    /// <summary>
    /// The argument lives only in the wrapper; a later start must pass it again.
    /// </summary>
    public bool Start(Func<T, IEnumerator> routine, T argument, bool force = false) =>
        TryRun(() => (this.routine = routine)(argument), force);
}

public class CoroutineObject<T1, T2>(EngineComponent owner) : CoroutineObjectBase(owner)
{
    Func<T1, T2, IEnumerator>? routine;

    public Func<T1, T2, IEnumerator>? GetRoutine() => routine;

    public bool Start(Func<T1, T2, IEnumerator> routine, T1 argument1, T2 argument2, bool force = false) =>
        TryRun(() => (this.routine = routine)(argument1, argument2), force);
}

public class CoroutineObject<T1, T2, T3>(EngineComponent owner) : CoroutineObjectBase(owner)
{
    Func<T1, T2, T3, IEnumerator>? routine;

    public Func<T1, T2, T3, IEnumerator>? GetRoutine() => routine;

    public bool Start(Func<T1, T2, T3, IEnumerator> routine, T1 argument1, T2 argument2, T3 argument3,
        bool force = false) =>
        TryRun(() => (this.routine = routine)(argument1, argument2, argument3), force);
}

public class CoroutineObject<T1, T2, T3, T4>(EngineComponent owner) : CoroutineObjectBase(owner)
{
    Func<T1, T2, T3, T4, IEnumerator>? routine;

    public Func<T1, T2, T3, T4, IEnumerator>? GetRoutine() => routine;

    public bool Start(Func<T1, T2, T3, T4, IEnumerator> routine, T1 argument1, T2 argument2, T3 argument3,
        T4 argument4, bool force = false) =>
        TryRun(() => (this.routine = routine)(argument1, argument2, argument3, argument4), force);
}
