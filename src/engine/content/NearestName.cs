namespace Lavafall.Engine;

/// Helps those who mistyped a name.
static class NearestName
{
    /// The end of a message: the name that was probably meant, or all names when they are few.
    internal static string Hint(string typed, IEnumerable<string> valid)
    {
        var (best, distance, all) = ("", int.MaxValue, new List<string>());
        foreach (var name in valid)
        {
            all.Add(name);
            // A name without its folder is a common slip.
            var part = typed.Contains('/') ? name : name[(name.LastIndexOf('/') + 1)..];
            if (Distance(typed, part) is var steps && steps < distance) (best, distance) = (name, steps);
        }
        if (all.Count == 0) return "; there is none";
        if (distance <= Math.Max(2, typed.Length / 3)) return $"; did you mean \"{best}\"?";
        return all.Count <= 12 ? $"; there is {string.Join(", ", all)}" : "";
    }

    /// How many letters must be changed, added or left out. A difference in case alone is the smallest one.
    static int Distance(string a, string b)
    {
        if (string.Equals(a, b, StringComparison.OrdinalIgnoreCase)) return 0;
        var row = new int[b.Length + 1];
        for (var j = 0; j <= b.Length; j++) row[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var above = row[j];
                var change = corner + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1);
                row[j] = Math.Min(change, Math.Min(above, row[j - 1]) + 1);
                corner = above;
            }
        }
        return row[^1];
    }
}
