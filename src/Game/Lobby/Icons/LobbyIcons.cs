using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>The short way to add a button at the side of the lobby, with the look that all of them share.</summary>
public static class LobbyIcons
{
    /// <summary>
    /// Adds and shows a button, at any time once the lobby has started: <c>LobbyIcons.Add("gift", Icons.Gift, "gift_caption", OpenGift,
    /// gift.Timer, badge: () => gift.Waiting)</c>. If there is one of that name, it gets the new action and timer. Returns null outside of
    /// the lobby and when there is no room.
    /// </summary>
    /// <param name="timer">Counts down below the button, which hides when it ends.</param>
    /// <param name="badge">Returns how many things wait, and is called in every frame. One is shown as "!", more as a number.</param>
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
    /// Builds the object of an icon that has a class of its own: <c>() => new GiftLobbyIcon().Dressed(Icons.Gift, "gift_caption")</c>. It
    /// has a <see cref="SideButton"/>, and the animations "show", "hide" and "ShowAnim".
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

    /// <summary>Shows the time left as "5d 03h", on the last day as "9:41:20", and nothing while the timer is stopped.</summary>
    sealed class TimeBelow : TimerViewLogic
    {
        protected override TimeLeft Split(int seconds) =>
            seconds >= (int)TimeUnit.Days ? TimeLeft.TwoUnits(seconds) : TimeLeft.Clock(seconds);

        protected override string Write(TimeLeft time) =>
            SecondsLeft > 0 ? Text(SecondsLeft, time.Unit == TimeUnit.Days ? TimeForm.TwoUnits : TimeForm.Clock) : "";

        protected override void SetLabelText(string text) => Object.Write(Line, text);
    }
}
