using Microsoft.Data.Sqlite;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>SQLite databases in files. The library is loaded when the first one is opened, which never happens in normal play.</summary>
public sealed class DesktopDatabases : IDatabases
{
    public IDatabaseConnection Open(string path) => new Connection(path);

    sealed class Connection : IDatabaseConnection
    {
        /// <summary>Seconds that a statement waits for a file that another program has locked.</summary>
        const int PatienceSeconds = 1;

        readonly SqliteConnection _connection;

        public Connection(string path)
        {
            // A connection pool would keep files open that are to be replaced or deleted.
            var settings = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = PatienceSeconds };
            _connection = new SqliteConnection(settings.ConnectionString);
            try
            {
                _connection.Open();
            }
            catch (SqliteException e)
            {
                _connection.Dispose();
                throw Refusal(e);
            }
        }

        public (string[] Columns, List<object?[]> Rows) Run(string sql, IReadOnlyList<object?> values)
        {
            try
            {
                using var command = new SqliteCommand(sql, _connection);
                for (var i = 0; i < values.Count; i++) command.Parameters.AddWithValue($"${i + 1}", values[i] ?? DBNull.Value);
                using var reader = command.ExecuteReader();
                string[] columns = [.. Enumerable.Range(0, reader.FieldCount).Select(reader.GetName)];
                var rows = new List<object?[]>();
                while (reader.Read()) rows.Add([.. columns.Select((_, i) => reader.IsDBNull(i) ? null : reader.GetValue(i))]);
                while (reader.NextResult()) { }     // reads all results: errors of later statements would otherwise go unnoticed
                return (columns, rows);
            }
            catch (SqliteException e)
            {
                throw Refusal(e);
            }
        }

        public void Dispose() => _connection.Dispose();

        static DatabaseException Refusal(SqliteException e) => new((DatabaseFault)e.SqliteErrorCode, e.Message);
    }
}
