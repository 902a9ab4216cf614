using System.Globalization;
using Lavafall.Engine;

namespace Orvane;

/// Remote values are texts from outside. A text that can't be read must not stop the game.
public static class RemoteText
{
    /// The variable's text as a number, or as true or false. What can't be read is replaced by the designers' text.
    public static T As<T>(this StringVariable variable) where T : IParsable<T>
    {
        if (T.TryParse(variable.Value, CultureInfo.InvariantCulture, out var value)) return value;
        if (variable.Value != variable.DefaultValue)
        {
            Log.Warning($"{variable.Name} can't be \"{variable.Value}\"; \"{variable.DefaultValue}\" is used.");
            variable.Value = variable.DefaultValue;
        }
        return T.Parse(variable.DefaultValue, CultureInfo.InvariantCulture);
    }
}
