/*
 * Lays out a fixed gallery page from the leaderboard manager's config: the first bots of the pool,
 * one row each through RowOf, and below them a grid of all flags. The manager must already have
 * its config when Build runs.
 */
namespace Spindrift.Leaderboards;

/// <summary>Gallery scene: some of the bots with their portraits and cards, and all flags.</summary>
static class BotsScene
{
    const int Shown = 12, FlagsInRow = 8;

    internal static SceneObject Build()
    {
        var config = Resolver.Need<LeaderboardManager>().Config!;
        // Twelve rows 124 apart end at 1536, just above the flags, which start at 1590. More rows
        // would overlap them.
        var bots = config.BotPersonaPool.Take(Shown).Select((bot, i) => RowOf(bot, config, top: 60 + 124 * i));
        // The ninth flag, index 8, wraps to the left edge of the second line at 1686.
        var flags = Flags.Countries.Select(static (country, i) =>
            new Image { Sprite = Flags.Of(country) }.At(58 + 124 * (i % FlagsInRow), 1590 + 96 * (i / FlagsInRow), 96, 64));
        return GalleryStage.Showing([.. bots, .. flags]);
    }

    static SceneObject RowOf(BotPersona bot, LeaderboardConfig config, float top)
    {
        var (portrait, loadout) = (new AvatarView(), new ShowcaseLoadoutView(bot.showcaseLoadout, config));
        // The ball comes first at 480, then the cards, 72 apart. With six cards the last icon ends
        // at 980, within the row's width of 1000.
        var row = new WellFace().At(40, top, 1000, 112,
        [
            portrait.Portrait(Box.At(14, 10, 92, 92)),
            new Image { Sprite = config.GetFlagSprite(bot.countryFlag) }.At(124, 36, 60, 40),
            Fonts.Body(40).Says(bot.name, TextAlign.Left).At(200, 8, 280, 56),
            Fonts.BodyLight(30).Says($"{loadout.displayDps:0}/s", TextAlign.Left).At(200, 60, 280, 40),
            .. loadout.boostCard.Prepend(loadout.ballSkin)
                .Select(static (icon, i) => new Image { Sprite = icon }.At(480 + 72 * i, 22, 68, 68)),
        ]);
        portrait.SetSprite(config.GetAvatarSprite(bot.avatar));
        return row;
    }
}
