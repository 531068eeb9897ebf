using Spindrift.Lobby;
using static Spindrift.Engagement.NotificationsCollection;

namespace Spindrift.Engagement;

public sealed class RelevantNotificationNode(IPushNotification notification)
{
    public IPushNotification notification = notification;

    /// <summary>The time of sending in Unix seconds.</summary>
    public long timeStamp;

    /// <summary>The time of arrival in seconds since 1970 in local time. Do not compare it with Unix seconds.</summary>
    public long arriveTimeStamp;
}

/// <summary>The reminders that were sent to the device. They are kept after their arrival, so that the next start knows about it.</summary>
public sealed class RelevantNotificationsStorage
{
    public const string FileName = ClearProgress.RemindersFile, PrefsKey = "RelevantNotificationsJson";

    public static readonly bool FILE_STORAGE_ENABLED = true;

    readonly List<RelevantNotificationNode> _nodes = [];
    readonly SaveFile _file;

    public RelevantNotificationsStorage() => _file = new SaveFile(FileName, Write);

    public IReadOnlyList<RelevantNotificationNode> All => _nodes;

    /// <summary>Loads the saved reminders. This must not be delayed, or an empty list could be used or even saved.</summary>
    public void Load(LocalNotificationController registry)
    {
        if (!FILE_STORAGE_ENABLED) return;
        var text = _file.Read(static text => text);
        if (Preferences.Has(PrefsKey))
        {
            text = Preferences.GetText(PrefsKey);
            Preferences.Delete(PrefsKey);
            Save();
        }
        _nodes.Clear();
        if (text is null || StrictJson.Read(text) is not JSONArray rows) return;
        for (var i = rows.Count - 1; i >= 0; i--)
            if (rows[i] is JSONClass row) Read(row, registry);
    }

    public RelevantNotificationNode? Get(int id) => _nodes.Find(node => node.notification.Id == id);

    public void Add(RelevantNotificationNode node) => _nodes.Add(node);

    public void Remove(int id)
    {
        if (Get(id) is { } node && _nodes.Remove(node)) Save();
    }

    /// <summary>Removes all reminders. The file is written with the next save of the game.</summary>
    public void RemoveAll()
    {
        if (_nodes.Count > 0) _file.MarkChanged();
        _nodes.Clear();
    }

    public void Save()
    {
        if (FILE_STORAGE_ENABLED) _file.SaveSoon();
    }

    void Read(JSONClass row, LocalNotificationController registry)
    {
        var (id, sent) = (row["id"].AsInt, row["sended_time"].AsLong);
        if (registry.GetNotification(id) is not { } notification)
        {
            Log.Warning($"No notification with id : {id}");
            return;
        }
        var arrival = row.ContainsKey("arriving_time") ? row["arriving_time"].AsLong : sent + notification.TimeOut;
        Add(new(notification) { timeStamp = sent, arriveTimeStamp = Math.Clamp(arrival, 0, int.MaxValue) });
    }

    string Write()
    {
        var rows = new JSONArray();
        foreach (var node in _nodes)
        {
            rows.Add(new JSONClass
            {
                ["sended_time"] = Digits(node.timeStamp), ["id"] = Digits(node.notification.Id),
                ["arriving_time"] = Digits(node.arriveTimeStamp),
            });
        }
        return rows.ToString();
    }
}
