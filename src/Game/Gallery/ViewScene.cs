/*
 * Shows views bound to changing data, without code that refreshes them by hand. Build creates the
 * state, a list of levels and a deadline, as locals; the views hold lambdas that read them again,
 * and the buttons change them through Change, Grow and NextLanguage. Gems live in the global
 * variables instead, reached through purse.
 */
using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>Views that update themselves: localized texts, countdowns, a currency and a list of rows.</summary>
static class ViewScene
{
    const int Price = 10, MostRows = 12;

    internal static SceneObject Build()
    {
        var purse = Resolver.Need<IGlobalVariables>();
        List<int> levels = [3, 8, 21, 34, 55];
        // Captured by the lambdas below, not copied: when the timer ends it moves this deadline on
        // by 20 seconds, and the countdowns in the rows follow.
        var end = DateTimeProvider.UtcNow.AddSeconds(20);
        var sale = DateTimeProvider.UtcNow.AddHours(53.5);

        var buy = new PushButton($"-{Price}", () => Change(-Price)) { Icon = Icons.Gem, Tones = Tones.Buy };
        // Re-evaluated for the gem currency, so the button is usable only from 10 gems upwards.
        // Change itself adds whatever amount it is given.
        buy.Follow(() => buy.Interactable = Gems() >= Price).Currency(Currency.Gems);
        var filled = new StripFace(Palette.Saffron).In(Box.FromLeft(0));
        var track = new StripFace();
        // The 960 is the width of the track as placed below, so both must agree. Five of twelve
        // rows give a bar of 400.
        track.Follow(() => filled.Box!.SizeDelta = new Vector2(960f * levels.Count / MostRows, 0)).Value(() => levels.Count);

        return GalleryStage.Showing(
            new Counter(Icons.Gem).At(60, 80).Shows(Gems),
            Counter.Timer().At(340, 86).Countdown(() => end, ended: () => end = end.AddSeconds(20), TimeForm.Clock),
            new PushButton("", NextLanguage) { Tones = Tones.Neutral }.At(660, 60, 360, 110)
                .Shows(() => LanguageService.Current, LanguageService.GetNativeName),
            new SideButton { Icon = Icons.Settings }.At(90, 260, 120, 190).Key("settings").Countdown(() => sale),
            new TabButton { Icon = Icons.TabCards, IsChosen = true }.At(270, 280, 216, 196).Key("rarity_epic"),
            new UpgradeButton { Value = "12", Price = "340" }.At(526, 230, 494, 314)
                .Key("rarity_rare").NoteKey("level_n", () => levels.Count),
            new PushButton($"+{Price}", () => Change(Price)) { Icon = Icons.Gem }.At(60, 600, 460, 130),
            buy.At(560, 600, 460, 130),
            new PushButton { Clicked = Grow }.At(60, 770, 960, 150, new Badge().OnCorner().Shows(() => levels.Count))
                .Key("card_offer_refresh").NoteKey("remaining_attempts", () => (MostRows - levels.Count, MostRows)),
            track.At(60, 970, 960, 24, filled),
            new Column { Spacing = 12 }.In(Box.FromTop()).Rows(levels, Row).Scrolls(Box.At(60, 1030, 960, 830)));

        long Gems() => purse.GetCurrency(Currency.Gems);

        void Change(int gems) => purse.For("gallery").AddCurrency(Currency.Gems, gems, save: false);

        // Adds rows at the front until there are twelve, then cuts back to the first two. From the
        // initial five, seven clicks insert 10, 17 and so on up to 52, and the eighth leaves 52
        // and 45. The list never becomes empty, so levels[0] exists.
        void Grow()
        {
            if (levels.Count < MostRows) levels.Insert(0, levels[0] + 7);
            else levels.RemoveRange(2, MostRows - 2);
        }

        // The row's countdown ends item * item - 9 minutes after the shared deadline: level 3 ends
        // together with it, level 8 55 minutes later.
        SceneObject Row(Entry<int> row) => new RowFace { IsOwn = row.Index == 0 }.In(Box.Across(110),
            Fonts.Number().Says($"{row.Index + 1}").In(Box.FromLeft(110)),
            Fonts.Label(40).Says(align: TextAlign.Left).In(Box.Fill(left: 120)).Key("level_n", () => row.Item),
            Fonts.Number(40, Palette.SaffronHi).Says().In(Box.FromRight(240)).Countdown(() => end.AddMinutes(row.Item * row.Item - 9)));
    }

    static void NextLanguage()
    {
        var all = LanguageService.Supported;
        // The remainder wraps from the last language to the first. If the current one is not in
        // the list, IndexOf gives -1 and the first is chosen.
        LanguageService.SetLanguage(all[(Array.IndexOf(all, LanguageService.Current) + 1) % all.Length]);
    }
}
