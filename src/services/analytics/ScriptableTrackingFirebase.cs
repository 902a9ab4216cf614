/*
 * Lets designers define analytics events as content: the base class holds the event's name, and
 * the subclasses add the names of its parameters. A feature calls the Track overload that takes
 * the values, which are paired with the names by position. The events go through
 * TrackingUtil.TrackFirebase and so are dropped where SimulateMobile is off.
 */
namespace Orvane.Tracking;

/// An event of product analytics, named by designers; features raise it with the texts that it carries.
public abstract class ScriptableTrackingFirebase : ScriptableTracking
{
    [Designer] protected string eventName;

    /// <summary>
    /// The overloads with values don't override this one. Calling Track() through a
    /// ScriptableTracking reference therefore compiles for an event with parameters, but throws
    /// when it runs.
    /// </summary>
    public override void Track() =>
        throw new NotImplementedException($"{Name} carries values: call Track with them.");
}

public class ScriptableTrackingFirebaseNoParam : ScriptableTrackingFirebase
{
    /// <summary>
    /// Overrides the throwing version, so this kind can be raised without knowing its type.
    /// </summary>
    public override void Track() => TrackingUtil.TrackFirebase(eventName);
}

public class ScriptableTrackingFirebaseOneParam : ScriptableTrackingFirebase
{
    /// <summary>
    /// Read by Track alone; TrackWithRevenue uses the fixed names "value" and "currency".
    /// </summary>
    [Designer] string paramName;

    public void Track(string? paramValue) =>
        TrackingUtil.TrackFirebase(eventName, new EventParameter(paramName, paramValue));

    /// In US dollars.
    public void TrackWithRevenue(double revenue) =>
        TrackingUtil.TrackFirebase(eventName, new("value", revenue), new("currency", "USD"));
}

public class ScriptableTrackingFirebaseTwoParam : ScriptableTrackingFirebase
{
    [Designer] string paramName1, paramName2;

    /// <summary>
    /// With paramName1 "place" and param1Value "shop", the event carries place = shop. A null value
    /// is passed on too, not left out.
    /// </summary>
    public void Track(string? param1Value, string? param2Value) =>
        TrackingUtil.TrackFirebase(eventName, new(paramName1, param1Value), new(paramName2, param2Value));
}

public class ScriptableTrackingFirebaseThreeParam : ScriptableTrackingFirebase
{
    [Designer] string paramName1, paramName2, paramName3;

    public void Track(string? param1Value, string? param2Value, string? param3Value) =>
        TrackingUtil.TrackFirebase(eventName, new(paramName1, param1Value), new(paramName2, param2Value),
            new(paramName3, param3Value));
}

public class ScriptableTrackingFirebaseFourParam : ScriptableTrackingFirebase
{
    /// <summary>
    /// ScritpableTrackingFirebaseFourParam inherits these fields and Track, so a change here
    /// reaches the events of both types.
    /// </summary>
    [Designer] string paramName1, paramName2, paramName3, paramName4;

    public void Track(string? param1Value, string? param2Value, string? param3Value, string? param4Value) =>
        TrackingUtil.TrackFirebase(eventName, new(paramName1, param1Value), new(paramName2, param2Value),
            new(paramName3, param3Value), new(paramName4, param4Value));
}

/// The same under an old spelling.
public class ScritpableTrackingFirebaseFourParam : ScriptableTrackingFirebaseFourParam;

public class ScriptableTrackingFirebaseFiveParam : ScriptableTrackingFirebase
{
    [Designer] string paramName1, paramName2, paramName3, paramName4, paramName5;

    /// <summary>
    /// The values are all texts, so the compiler won't notice two swapped arguments; keep the order
    /// of the fields.
    /// </summary>
    public void Track(string? param1Value, string? param2Value, string? param3Value, string? param4Value,
        string? param5Value) =>
        TrackingUtil.TrackFirebase(eventName, new(paramName1, param1Value), new(paramName2, param2Value),
            new(paramName3, param3Value), new(paramName4, param4Value), new(paramName5, param5Value));
}

public class ScriptableTrackingFirebaseSixParam : ScriptableTrackingFirebase
{
    [Designer] string paramName1, paramName2, paramName3, paramName4, paramName5, paramName6;

    public void Track(string? param1Value, string? param2Value, string? param3Value, string? param4Value,
        string? param5Value, string? param6Value) =>
        TrackingUtil.TrackFirebase(eventName, new(paramName1, param1Value), new(paramName2, param2Value),
            new(paramName3, param3Value), new(paramName4, param4Value), new(paramName5, param5Value),
            new(paramName6, param6Value));
}
