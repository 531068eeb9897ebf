using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>The short way to a button at the side of the lobby, and the look that all of them share.</summary>
public static class LobbyIcons
{
    /// <summary>
    /// Places and shows a button, at any time once the lobby has started; asked again, it gives the same one its new click and timer:
    /// <c>LobbyIcons.Add("gift", Icons.Gift, "gift_caption", OpenGift, gift.Timer, badge: () => gift.Waiting)</c>.
    /// Null outside of the lobby, and when there is no room.
    /// </summary>
    /// <param name="timer">Counts down below it; it hides when that ends.</param>
    /// <param name="badge">How many things wait, asked in every frame: one shows as "!", more as their number.</param>
    public static BaseLobbyIcon? Add(
        string name, string picture, string captionKey, Action clicked, ITimer? timer = null, Func<int>? badge = null,
        LobbyIconContainerManager.Panel side = LobbyIconContainerManager.Panel.any)
    {
        var icon = Resolver.Find<LobbyIconContainerManager>()?
            .AddIcon(name, () => new BaseLobbyIcon { panel = side }.Dressed(picture, captionKey, badge));
        icon?.Init(clicked, timer);
        icon?.Show();
        return icon;
    }

    /// <summary>
    /// The template of an icon with a class of its own: <c>() => new GiftLobbyIcon().Dressed(Icons.Gift, "gift_caption")</c>.
    /// Its object has a <see cref="SideButton"/>, and plays "show", "hide" and "ShowAnim".
    /// </summary>
    /// <inheritdoc cref="Add" path="/param[@name='badge']"/>
    public static SceneObject Dressed(this BaseLobbyIcon icon, string picture, string captionKey, Func<int>? badge = null)
    {
        var button = new SideButton(picture, "", icon.OnButtonClick);
        icon.timerView = new TimeBelow { Line = TextLine.Note };
        icon.animatable = new NamedAnimations
        {
            ["show"] = static o => o.PopIn(),
            ["hide"] = static o => o.ScaleTo(0, Motion.FadeTime).Unscaled(),
            ["ShowAnim"] = static o => o.ScaleTo(1, Motion.PopTime).From(1.3f).Ease(Ease.BackOut).Unscaled(),
        };
        icon.OnShow += static shown => shown.Object.Scale = Vector3.One;
        if (badge != null) button.Follow(() => button.Notice = NoticeOf(badge())).Value(badge);
        return button.In(Cell()).Named(icon.GetType().Name).Key(captionKey).With(icon.timerView).With(icon.animatable).With(icon);
    }

    internal static Box Cell() => Box.Of(120, 190);

    static string NoticeOf(int waiting) => waiting switch
    {
        <= 0 => "",
        1 => "!",
        _ => $"{Math.Min(waiting, 99)}",
    };

    /// <summary>"5d 03h", on the last day "9:41:20", and nothing while no time runs.</summary>
    sealed class TimeBelow : TimerViewLogic
    {
        protected override TimeLeft Split(int seconds) =>
            seconds >= (int)TimeUnit.Days ? TimeLeft.TwoUnits(seconds) : TimeLeft.Clock(seconds);

        protected override string Write(TimeLeft time) =>
            SecondsLeft > 0 ? Text(SecondsLeft, time.Unit == TimeUnit.Days ? TimeForm.TwoUnits : TimeForm.Clock) : "";

        protected override void SetLabelText(string text) => Object.Write(Line, text);
    }
}
