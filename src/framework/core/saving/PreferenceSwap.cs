namespace Orvane;

public static partial class C
{
    /// Exchanges two preferences. A missing one counts as 0 or as an empty text.
    public static void SwapPrefs<T>(string keyA, string keyB)
    {
        if (typeof(T) == typeof(int)) Swap(0);
        else if (typeof(T) == typeof(float)) Swap(0f);
        else if (typeof(T) == typeof(string)) Swap("");
        else throw new NotSupportedException("T not supported!");

        void Swap<TValue>(TValue missing)
        {
            var before = Preferences.Load(keyA, missing);
            Preferences.Save(keyA, Preferences.Load(keyB, missing));
            Preferences.Save(keyB, before);
        }
    }
}
