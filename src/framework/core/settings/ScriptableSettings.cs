namespace Orvane;

/// The one asset of its type, named after it. It is found on first use.
public abstract class ScriptableSettings<T> : DataAsset where T : ScriptableSettings<T>
{
    static T? instance;

    public static T Instance
    {
        get
        {
            if (instance == null) instance = Content.TryAsset<T>(typeof(T).Name);
            return instance ?? throw new Exception(
                $"Scriptable setting for {typeof(T).FullName} must be create before run!. "
                + "Please find and setup it in wizard!");
        }
    }
}
