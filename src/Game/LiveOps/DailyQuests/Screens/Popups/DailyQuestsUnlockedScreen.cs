/*
 * Introduces the quests with a sample row and a button that leads to the main popup. Opening fills
 * the row from the first quest of the current day; the row is marked as a sample, so it shows no
 * buttons of its own.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Announces the quests, with today's first as an example.</summary>
public sealed class DailyQuestsUnlockedScreen : UIDisplayWindow
{
    readonly QuestView _sample = new() { IsSample = true };

    protected override SceneObject Layout() => OfferArt.Window("dq_unlocked_title", HideWindow,
        new Row { Spacing = 44 }.In(Box.Across(170),
            new Icon(Icons.ChestEpic).In(Box.Of(128, 128)), new Icon(Icons.Quests).In(Box.Of(170, 170)),
            new Icon(Icons.Gift).In(Box.Of(128, 128))),
        Fonts.BodyLight(42).Tells(align: TextAlign.Centre).In(Box.Across()).Key("dq_unlocked_text"),
        _sample.Build(),
        new SceneObject("Foot", Box.Across(170))
        {
            new PushButton { IsDisplay = true, TextSize = 80, Breathes = true, Clicked = OpenQuests }
                .In(Box.Of(520, 150)).Named("Open").Key("dq_unlocked_open"),
        });

    protected override void OpenedElement()
    {
        var first = Resolver.Need<DailyQuestsManager>().GetCurrentDayState()?.quests.FirstOrDefault();
        // Without a day state or without quests, the row is hidden and not filled.
        if (_sample.Object.ActiveSelf = first != null) _sample.Show(first!);
    }

    void OpenQuests()
    {
        // This window starts hiding before the main popup is requested.
        HideWindow();
        DailyQuestsPopupFactory.ShowMain();
    }
}
