namespace Lavafall.Engine.Drawing;

/// Finds what somebody probably meant by a name that does not exist.
static class NearestName
{
    public static string? Find(string wanted, IEnumerable<string> names)
    {
        string? best = null;
        // More than half of the letters wrong is a different word.
        var least = wanted.Length / 2 + 1;
        foreach (var name in names)
        {
            // A name without its folder is a common slip.
            var distance = Distance(wanted, wanted.Contains('/') ? name : name[(name.LastIndexOf('/') + 1)..]);
            if (distance < least) (best, least) = (name, distance);
        }
        return best;
    }

    /// Letters to add, take away or change to get from one name to the other.
    static int Distance(string a, string b)
    {
        var row = new int[b.Length + 1];
        for (var j = 0; j <= b.Length; j++) row[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var change = corner + (a[i - 1] == b[j - 1] ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[b.Length];
    }
}
