using System.Data.Common;

namespace Lavafall.Online;

/// Where a store keeps its tables. SQLite and PostgreSQL understand the same statements, but for what is abstract here.
public abstract class Database : IDisposable
{
    const int Attempts = 5;

    /// Somebody else has added the same row since it was looked for. Where writers take turns, that can't happen.
    const string AddedMeanwhile = "23505";

    /// The types of a number that the database counts up by itself, and of bytes.
    protected internal abstract string CountedKey { get; }
    protected internal abstract string Bytes { get; }

    /// Said before a transaction: whether its end waits until the disk has everything, or a power cut may undo it.
    protected internal abstract FormattableString Lasting(bool isLasting);

    /// See Statements.NotTaken. Nothing where writers take turns.
    protected internal abstract string NotTaken { get; }

    /// The start of a transaction that changes tables: others who do so wait. Nothing where writers take turns.
    protected internal abstract string OthersWait { get; }

    protected abstract Task<DbConnection> Connect();

    public abstract void Dispose();

    internal async Task<T> Read<T>(Func<Statements, Task<T>> work)
    {
        try
        {
            await using var connection = await Connect();
            return await work(new Statements(this, connection, null));
        }
        catch (DbException failure) { throw Broken(failure); }
    }

    /// All of the work is done, or nothing. It may run again when others were in its way.
    internal virtual async Task<T> Write<T>(Func<Statements, Task<T>> work, bool isLasting = true)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                await using var connection = await Connect();
                await new Statements(this, connection, null).Run(Lasting(isLasting));
                await using var transaction = await connection.BeginTransactionAsync();
                var result = await work(new Statements(this, connection, transaction));
                await transaction.CommitAsync();
                return result;
            }
            catch (DbException failure) when (
                (failure.IsTransient || failure.SqlState == AddedMeanwhile) && attempt < Attempts) { }
            catch (DbException failure) { throw Broken(failure); }
        }
    }

    static OnlineException Broken(DbException failure) =>
        new(OnlineFailure.Broken, $"The players' database can't be used: {failure.Message}", failure);
}
