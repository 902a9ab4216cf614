using System.Data.Common;
using Npgsql;

namespace Lavafall.Online.Server;

/// For a service that has outgrown one machine: several servers may share the database.
public sealed class PostgresDatabase(string address) : Database
{
    // Statements that come again are planned once. Connections need no cleaning between two uses: the one thing set in
    // them is set before each transaction. PostgreSQL takes 100 from all servers together, unless told otherwise; the
    // address may name another number.
    readonly NpgsqlDataSource source = NpgsqlDataSource.Create(
        new NpgsqlConnectionStringBuilder($"Maximum Pool Size=24;{address}") { MaxAutoPrepare = 50, NoResetOnClose = true });

    protected internal override string CountedKey => "BIGINT GENERATED ALWAYS AS IDENTITY PRIMARY KEY";
    protected internal override string Bytes => "BYTEA";
    protected internal override string NotTaken => "FOR UPDATE SKIP LOCKED";
    protected internal override string OthersWait => "SELECT pg_advisory_xact_lock(1);";

    protected internal override FormattableString Lasting(bool isLasting) =>
        isLasting ? (FormattableString)$"SET synchronous_commit = on" : $"SET synchronous_commit = off";

    protected override async Task<DbConnection> Connect() => await source.OpenConnectionAsync();

    public override void Dispose() => source.Dispose();
}
