/*
 * Shows a window with three VIP rules, a note and a button that closes it. IsDue and ShowOnce
 * share the flag stored under SeenKey: the first reads it, the second sets it. ShowOnce does not
 * test IsDue itself, so that is up to its caller. Show ignores the flag and opens the window at
 * any time.
 */
namespace Spindrift.Shop;

/// <summary>Explains the monthly card's tickets, once a device, when the VIP window first shows some.</summary>
public sealed class VipTicketsInfo : UIDisplayWindow
{
    public const string SeenKey = "vip_tickets_info_seen";

    const float ShowDelay = 0.4f, TicketSize = 96;
    const string InfiniteColor = "#1AB8F2", DungeonColor = "#FF4A1F";
    const int ModeNameSizePercent = 115;

    /// <summary>
    /// One visible ticket mode is enough; while neither is visible, the flag stays unset and the
    /// window can become due later.
    /// </summary>
    internal static bool IsDue => Preferences.GetInt(SeenKey) == 0
        && (TicketMode.Of(TicketShopKind.Infinite).IsVisible() || TicketMode.Of(TicketShopKind.Dungeon).IsVisible());

    public static void Show() => BehaviourMenuWindows.Show<VipTicketsInfo>();

    internal static IEnumerator ShowOnce()
    {
        yield return Wait.RealSeconds(ShowDelay);
        // Stored before the window opens, so closing the app while it is open does not bring it
        // back. A coroutine stopped during the delay stores nothing.
        Preferences.Set(SeenKey, 1);
        Preferences.Save();
        Show();
    }

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 56), spacing: 22,
        Panels.Title().In(Box.Across(120)).Key("vip_tickets_title"),
        Rule(Icons.Vip, "vip_tickets_rainbow"),
        Rule(Icons.TicketInfinite, "vip_tickets_infinite", PrivilegeProducts.MonthlyInfiniteTickets, InfiniteColor),
        Rule(Icons.TicketDungeon, "vip_tickets_dungeon", PrivilegeProducts.MonthlyDungeonTickets, DungeonColor),
        Fonts.Body(34, Palette.SaffronHi).Tells(align: TextAlign.Centre).In(Box.Across()).Key("vip_tickets_note"),
        new PushButton { Clicked = HideWindow }.In(Box.Of(420, 124)).Key("ok"));

    /// <summary>A line of text. Words in square brackets are highlighted.</summary>
    static SceneObject Rule(string icon, string key, int count = 0, string color = "#000000")
    {
        var words = Fonts.Body(38).Tells().Shrinks(26);
        words.Anchor = TextAnchor.Middle;
        // Runs again when the language changes. Brackets must come in pairs, as "[" opens a colour
        // and a size tag and "]" closes both. The count is filled in first.
        words.Follow(() => words.Text = Loc.Format(key, count)
            .Replace("[", $"<color={color}><size={ModeNameSizePercent}%>").Replace("]", "</size></color>")).Language();
        return new WellFace().In(Box.Across(140),
            new Icon(icon).In(Box.On(0, 0.5f, TicketSize, TicketSize, x: 80)), words.In(Box.Fill(156, 10, 24, 10)));
    }
}
