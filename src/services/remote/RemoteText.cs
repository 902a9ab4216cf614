using System.Globalization;

namespace Orvane;

/// Remote values are texts from outside. A text that can't be read must not stop the game.
public static class RemoteText
{
    /// The variable's text as a number, or as true or false. What can't be read is replaced by the designers' text.
    public static T As<T>(this StringVariable variable) where T : IParsable<T>
    {
        if (T.TryParse(variable.Value, CultureInfo.InvariantCulture, out var value)) return value;
        FallBack(variable);
        return T.Parse(variable.DefaultValue, CultureInfo.InvariantCulture);
    }

    /// For a number that makes no sense below the least one: then, too, that of the designers counts.
    public static int AtLeast(this StringVariable variable, int least)
    {
        if (variable.As<int>() < least) FallBack(variable);
        return variable.As<int>();
    }

    static void FallBack(StringVariable variable)
    {
        if (variable.Value == variable.DefaultValue) return;
        Log.Warning($"{variable.Name} can't be \"{variable.Value}\"; \"{variable.DefaultValue}\" is used.");
        variable.Value = variable.DefaultValue;
    }
}
