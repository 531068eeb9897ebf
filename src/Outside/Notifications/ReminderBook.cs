/*
 * Keeps reminders in two lists, waiting and delivered, and stores both in one file. Deliver moves
 * due one-time reminders to the delivered list and gives repeating ones their next time, while Put
 * and Remove ask for a save. After a restart every stored reminder loads as waiting, and the next
 * Deliver sorts out those whose time has passed.
 */
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>The scheduled reminders, one per id. Delivered ones need no mark in the file, since their time has passed.</summary>
sealed class ReminderBook
{
    const string FileName = "house_notifications.json";

    readonly SaveFile _file;
    readonly List<PlatformNotification> _delivered = [];

    internal ReminderBook()
    {
        _file = new SaveFile(FileName, Write);
        Waiting = _file.Read(Read) ?? [];
    }

    internal List<PlatformNotification> Waiting { get; }

    internal IEnumerable<PlatformNotification> All => Waiting.Concat(_delivered);

    internal void Put(PlatformNotification notification)
    {
        // Clears the id from both lists, so a reminder scheduled again is not also found among the
        // delivered ones.
        Remove(notification.Id);
        Waiting.Add(notification);
        _file.SaveSoon();
    }

    internal void Remove(int id)
    {
        // The sum makes both lists be searched, where || would skip the second after a hit in the
        // first. An unknown id causes no save.
        if (Waiting.RemoveAll(each => each.Id == id) + _delivered.RemoveAll(each => each.Id == id) > 0) _file.SaveSoon();
    }

    /// <summary>Delivers all due reminders. A repeating one is delivered once, however many times it has come due.</summary>
    /// <param name="bell">Null to deliver silently.</param>
    internal void Deliver(DateTimeOffset now, HouseNotifications? bell = null)
    {
        // Runs backwards so that RemoveAt does not shift entries still to be visited.
        for (var i = Waiting.Count - 1; i >= 0; i--)
        {
            var due = Waiting[i];
            if (due.FireTime > now) continue;
            if (due.RepeatInterval.Ticks is > 0 and var period)
            {
                // Keeps the original rhythm and always lands after now: with a period of 60 s and
                // a reminder 150 s late, 150 % 60 = 30, so the next one comes in 30 s. One that is
                // exactly on time gets a full period.
                Waiting[i] = due with { FireTime = now.AddTicks(period - (now - due.FireTime).Ticks % period) };
            }
            else
            {
                Waiting.RemoveAt(i);
                _delivered.Add(due);
            }
            bell?.Ring(due);
        }
    }

    /// <summary>Reads the stored reminders. Damaged ones are skipped; the game schedules them again.</summary>
    static List<PlatformNotification> Read(string text)
    {
        List<PlatformNotification> read = [];
        foreach (var row in StrictJson.ReadObject(text)?["reminders"].Childs ?? [])
        {
            if (row is not JSONClass || row["time"].AsUInt == 0) continue;
            var time = DateTimeOffset.FromUnixTimeSeconds(row["time"].AsUInt);
            read.Add(new(row["id"].AsInt, row["channel"].Value, row["title"].Value, row["text"].Value, time)
            {
                RepeatInterval = TimeSpan.FromSeconds(row["repeat"].AsUInt),
                IntentData = row["intent"].Value is { Length: > 0 } intent ? intent : null,
            });
        }
        return read;
    }

    /// <summary>
    /// Delivered reminders are written too, so LaunchIntent can still find them by id or intent
    /// after a restart. Fractions of a second are dropped.
    /// </summary>
    string Write()
    {
        var rows = new JSONArray();
        foreach (var each in All)
        {
            rows.Add(new JSONClass
            {
                ["id"] = new JSONData(each.Id), ["channel"] = each.Channel, ["title"] = each.Title, ["text"] = each.Text,
                ["time"] = new JSONData(each.FireTime.ToUnixTimeSeconds()),
                ["repeat"] = new JSONData((long)each.RepeatInterval.TotalSeconds),
                ["intent"] = each.IntentData,
            });
        }
        return StrictJson.Write(new JSONClass { ["reminders"] = rows });
    }
}
