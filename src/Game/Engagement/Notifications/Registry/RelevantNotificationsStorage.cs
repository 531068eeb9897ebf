using Spindrift.Lobby;
using static Spindrift.Engagement.NotificationsCollection;

namespace Spindrift.Engagement;

public sealed class RelevantNotificationNode(IPushNotification notification)
{
    public IPushNotification notification = notification;

    /// <summary>When it was sent, in Unix seconds.</summary>
    public long timeStamp;

    /// <summary>Seconds from 1970 as the local clock reads them: not to be compared with Unix seconds.</summary>
    public long arriveTimeStamp;
}

/// <summary>The reminders that the device has been given. They stay after they have arrived: by that a start knows of it.</summary>
public sealed class RelevantNotificationsStorage
{
    public const string FileName = ClearProgress.RemindersFile, PrefsKey = "RelevantNotificationsJson";

    public static readonly bool FILE_STORAGE_ENABLED = true;

    readonly List<RelevantNotificationNode> _nodes = [];
    readonly SaveFile _file;

    public RelevantNotificationsStorage() => _file = new SaveFile(FileName, Write);

    public IReadOnlyList<RelevantNotificationNode> All => _nodes;

    /// <summary>Within the call, so that nobody looks at an empty list or saves it over the file.</summary>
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

    /// <summary>The file follows with the next save of the game.</summary>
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
