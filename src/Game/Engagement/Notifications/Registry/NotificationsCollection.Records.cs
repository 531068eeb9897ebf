/*
 * Defines the reminder records that the collection holds: a plain one with a single text, and a
 * random one that picks among numbered texts. Both keep text keys and look them up through Loc on
 * reading, while copying and JSON work with the raw keys. The random record extends each of these
 * steps by calling the base method first, then handling its own fields.
 */
namespace Spindrift.Engagement;

public sealed partial class NotificationsCollection
{
    public class SerializedPushNotification : IPushNotification
    {
        /// <summary>
        /// Raw keys or finished texts as they were set. ToJson writes these and not the properties,
        /// since the properties would return text already in the player's language.
        /// </summary>
        string _message = "", _title = "";

        public NotificationExpiredAction? expiredAction { get; set; }

        public int Id { get; set; }

        public virtual string Message { get => Loc.Get(_message); set => _message = value; }

        public virtual string Title { get => Loc.Get(_title); set => _title = value; }

        public long Delay { get; set; }

        public bool Periodic { get; set; }

        public long TimeOut { get; set; }

        public string Name { get; set; } = "";

        public NotificationColor Color { get; set; } = new(255, 128, 0);

        public bool Sound { get; set; } = true;

        public bool Vibrate { get; set; } = true;

        public bool Lights { get; set; } = true;

        public string Icon { get; set; } = "";

        public string SmallIcon { get; set; } = "";

        /// <summary>Copies everything except the id, the name and the action.</summary>
        public virtual void CopySettingsFrom(SerializedPushNotification source)
        {
            (_message, _title, Delay, Periodic, TimeOut) = (source._message, source._title, source.Delay, source.Periodic, source.TimeOut);
            (Color, Sound, Vibrate, Lights) = (source.Color, source.Sound, source.Vibrate, source.Lights);
            (Icon, SmallIcon) = (source.Icon, source.SmallIcon);
        }

        /// <summary>Converts the reminder to JSON. All values are stored as text.</summary>
        internal virtual JSONClass ToJson() => new()
        {
            ["Id"] = Digits(Id), ["Message"] = _message, ["Title"] = _title, ["Delay"] = Digits(Delay), ["Periodic"] = Periodic.ToString(),
            ["TimeOut"] = Digits(TimeOut), ["Name"] = Name,
            ["Color"] = $"RGBA({Digits(Color.R)}, {Digits(Color.G)}, {Digits(Color.B)}, {Digits(Color.A)})",
            ["Sound"] = Sound.ToString(), ["Vibrate"] = Vibrate.ToString(), ["Lights"] = Lights.ToString(),
            ["Icon"] = Icon, ["SmallIcon"] = SmallIcon,
        };

        /// <summary>Reads the reminder from JSON, except for its colour.</summary>
        internal virtual void Read(JSONNode json)
        {
            (Id, Name, _message, _title) = (json["Id"].AsInt, json["Name"].Value, json["Message"].Value, json["Title"].Value);
            (Delay, Periodic, TimeOut) = (json["Delay"].AsLong, json["Periodic"].AsBool, json["TimeOut"].AsLong);
            (Sound, Vibrate, Lights) = (json["Sound"].AsBool, json["Vibrate"].AsBool, json["Lights"].AsBool);
            (Icon, SmallIcon) = (json["Icon"].Value, json["SmallIcon"].Value);
        }
    }

    /// <summary>A reminder with several texts, numbered from 1. One of them is chosen at random when it is first read.</summary>
    public sealed class RandomSerializedPushNotification : SerializedPushNotification
    {
        internal const string TypeName = "random";

        const int NotDrawn = -1;

        public int count;
        public string locPrefix = "", titlePrefix = "_title_";

        /// <summary>
        /// The number drawn for this object. It is neither copied to another record nor written to
        /// JSON.
        /// </summary>
        int _randomNum = NotDrawn;

        /// <summary>
        /// Only the getter is replaced. Assigning still stores the base text, but reading ignores
        /// it.
        /// </summary>
        public override string Message => Loc.Get(locPrefix + Number);

        public override string Title => Loc.Get(locPrefix + titlePrefix + Number);

        /// <summary>
        /// Draws once and then keeps the number, so that title and message belong together. If 2 is
        /// drawn for the prefix "push_return_1d", the keys are "push_return_1d2" and
        /// "push_return_1d_title_2". A count below 1 is treated as 1.
        /// </summary>
        string Number => Digits(_randomNum == NotDrawn ? _randomNum = 1 + Dice.Range(0, Math.Max(1, count)) : _randomNum);

        public override void CopySettingsFrom(SerializedPushNotification source)
        {
            base.CopySettingsFrom(source);
            if (source is RandomSerializedPushNotification other)
                (count, locPrefix, titlePrefix) = (other.count, other.locPrefix, other.titlePrefix);
            // A number already drawn survives the copy if it still fits: with a new count of 2, a
            // drawn 2 stays, but a 3 is drawn again on the next reading.
            if (count < _randomNum) _randomNum = NotDrawn;
        }

        internal override JSONClass ToJson()
        {
            // The type entry marks the row as a random reminder; a plain one has no such entry.
            var json = base.ToJson();
            (json["type"], json["count"], json["locPrefix"], json["titlePrefix"]) = (TypeName, Digits(count), locPrefix, titlePrefix);
            return json;
        }

        internal override void Read(JSONNode json)
        {
            base.Read(json);
            (count, locPrefix, titlePrefix) = (json["count"].AsInt, json["locPrefix"].Value, json["titlePrefix"].Value);
        }
    }

    /// <summary>
    /// Names the culture explicitly, so that stored numbers do not depend on the current culture of
    /// the thread.
    /// </summary>
    internal static string Digits(long number) => number.ToString(StringTools.culture);
}
