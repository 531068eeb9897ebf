/*
 * Lays out the duel's rules as a closable window with a title, four rows and an OK button. The
 * button and the panel's own closing control both lead to Close.
 */
namespace Spindrift.Modes;

public sealed class DuelRulesPopup : UIDisplayWindow
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(DuelRulesPopup));

    public void Close() => HideWindow();

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 54), spacing: 20,
        new SceneObject("Title", Box.Across(120)) { Panels.Title().In(Box.Fill(left: 56, right: 56)).Key("duel_rules_title") },
        Rule(Icons.Duel, "duel_rules_match"), Rule(Icons.Up, "duel_rules_rating"), Rule(Icons.Trophy, "duel_rules_table"),
        Rule(DailyArt.Chest("gold"), "duel_rules_rewards"),
        new PushButton { Tones = Tones.Second, Clicked = Close }.In(Box.Of(400, 120)).Named("Ok").Key("ok")).Closable(Close);

    /// <summary>
    /// The icon ends at 24 + 108 = 132, so the text inset of 160 leaves a gap of 28.
    /// </summary>
    static SceneObject Rule(string icon, string key)
    {
        var text = Fonts.Body(36).Tells().Shrinks(24);
        text.Anchor = TextAnchor.Middle;
        return new WellFace().In(Box.Across(164), new Icon(icon).At(24, 28, 108, 108), text.In(Box.Fill(160, 10, 24, 10)).Key(key));
    }
}
