/*
 * Joins the values of several texts and fills the result from one shared list of arguments.
 * CompositeString builds the joined text and counts its places, and GetLocaleValue decides by that
 * count whether to fill it. Arguments therefore follow the order of the texts: those of the first,
 * then those of the second.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Orvane;

/// Shows several texts as one. Their places are numbered through: "{0} coins" and "level {0}" make
/// "{0} coins, level {1}".
public partial class LocaleTextCompositeComponent : LocaleComponentGenericBase
{
    [Designer] string seperate = ", ";
    [Designer] LocaleText[] variables = [];
    [Designer] string[] formatArgs = [];

    public string[] FormatArgs { get => formatArgs; set => UpdateArgs(value); }
    public LocaleText[] Variables { get => variables; set => UpdateVariables(value); }

    public void UpdateArgs(params string[]? args)
    {
        formatArgs = args ?? [];
        ForceUpdate();
    }

    public void UpdateVariables(params LocaleText[]? texts)
    {
        variables = texts ?? [];
        ForceUpdate();
    }

    protected override Type GetValueType() => typeof(string);
    protected override bool HasLocaleValue() => variables.Length > 0;
    protected override void Bind() => LocaleTextComponent.BindText(this);

    /// With too few arguments the places stay visible.
    protected override object GetLocaleValue()
    {
        var (text, places) = CompositeString(seperate);
        // string.Format throws when a place has no argument, so Fill is skipped then.
        return formatArgs.Length < places ? text : LocaleTextComponent.Fill(text, formatArgs);
    }

    (string Text, int Places) CompositeString(string separator)
    {
        var all = new StringBuilder();
        var offset = 0;
        foreach (var variable in variables)
        {
            var part = GetValueOrDefault(variable) ?? "";
            // A repeated place counts once, as it takes one argument.
            var places = new HashSet<string>();
            foreach (Match place in Place().Matches(part)) places.Add(place.Value);
            // Counts down so that no number is moved twice. With offset 1, "{0} {1}" becomes "{0}
            // {2}", then "{1} {2}"; counting up would end in "{2} {2}".
            for (var n = places.Count - 1; n >= 0; n--) part = part.Replace("{" + n, "{" + (offset + n));
            if (all.Length > 0) all.Append(separator);
            all.Append(part);
            offset += places.Count;
        }
        return (all.ToString(), offset);
    }

    [GeneratedRegex("{(.*?)}")]
    private static partial Regex Place();
}
