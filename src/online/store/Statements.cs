using System.Data.Common;

namespace Lavafall.Online;

/// Runs SQL. Each value in braces, as in $"... WHERE id = {id}", is sent as a parameter and never becomes part of the
/// statement: FormattableString keeps the two apart.
sealed class Statements(Database database, DbConnection connection, DbTransaction? transaction)
{
    /// At the end of a SELECT: leaves out rows that another transaction holds, and takes the others.
    internal Keywords NotTaken { get; } = new(database.NotTaken);

    internal async Task<int> Run(FormattableString sql)
    {
        await using var command = Command(sql);
        return await command.ExecuteNonQueryAsync();
    }

    internal async Task<List<T>> Rows<T>(FormattableString sql, Func<DbDataReader, T> row)
    {
        await using var command = Command(sql);
        await using var reader = await command.ExecuteReaderAsync();
        var rows = new List<T>();
        while (await reader.ReadAsync()) rows.Add(row(reader));
        return rows;
    }

    /// The first row, or the default when there is none.
    internal async Task<T?> First<T>(FormattableString sql, Func<DbDataReader, T> row) =>
        await Rows(sql, row) is [var first, ..] ? first : default;

    /// A number that is never 0, or 0 when there is no row.
    internal Task<long> Number(FormattableString sql) => First(sql, row => row.GetInt64(0));

    DbCommand Command(FormattableString sql)
    {
        var command = connection.CreateCommand();
        command.Transaction = transaction;
        var names = new object[sql.ArgumentCount];
        for (var i = 0; i < names.Length; i++)
        {
            if (sql.GetArgument(i) is Keywords keywords)
            {
                names[i] = keywords.Text;
                continue;
            }
            var parameter = command.CreateParameter();
            names[i] = parameter.ParameterName = "@p" + i;
            parameter.Value = sql.GetArgument(i) ?? DBNull.Value;
            command.Parameters.Add(parameter);
        }
        command.CommandText = string.Format(sql.Format, names);
        return command;
    }

    /// The one thing in braces that is part of the statement: words in which the databases differ.
    internal sealed record Keywords(string Text);
}
