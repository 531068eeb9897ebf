/*
 * Builds the pool of bot personas from one packed string. Pool walks the people in order: the
 * position gives the id, the portrait and the VIP mark, and one seeded random sequence gives the
 * equipment through Loadout. The cards to draw from come from CardsByAge, in unlock order. A name
 * inserted in the middle would therefore shift the ids and looks of all bots after it.
 */
using Spindrift.Meta;

namespace Spindrift.Leaderboards;

/// <summary>
/// The game's bots: two hundred, so that no name comes twice in a mode's table. Append new ones at the end, as a bot's index is its id and
/// decides its looks.
/// </summary>
public static class BotCast
{
    /// <summary>Country code and name of each bot.</summary>
    const string People = "FR Oriane,IE Captain Brill,NL Kestrel,BE Marlow,ES Ines,SE Tova,NL Ruben,IT Nilo,FR Sable,DE Wiebke,"
        + "NO Sindre,JP Haru,PL Zosia,FI Aino,DK Mads,AT Vroni,UA Taras,EE Maarja,HU Bence,RO Ilinca,"
        + "CO Mateo,NG Adaeze,ID Putri,PE Inti,IS Salka,DE Old Pike,IT Marea,SE Loke,FR Petit Loup,NO Skua,"
        + "JP Mio,PL Bartek,ES Pulpo,FI Otso,IE Niamh,NL Driftwood,DK Freja,BE Lotte,UA Oksana,CO Luz,"
        + "DE Jonte,IT Ottavia,NG Tunde,ID Bayu,HU Panni,AT Florian,RO Radu,EE Rasmus,PE Killa,IS Fulmar,"
        + "FR Maelle,SE Saltkatt,NO Ingrid,JP Ren,ES Iker,PL Foka,IE Barnacle,NL Femke,FI Lumi,DK Bosun Bo,"
        + "DE Kiebitz,IT Elio,UA Danylo,BE Wout,CO Paloma,NG Zainab,ID Ombak,AT Leni,HU Zsombor,RO Mirela,"
        + "FR Corentin,SE Alva,NO Eirik,JP Nami,ES Candela,PL Kinga,IE Low Tide,NL Joris,DE Smilla,IT Riccio,"
        + "FR Solene,IE Fiadh,NL Sjoerd,BE Noor,ES Alba,SE Ebbe,IT Fiamma,DE Fiete,NO Solveig,JP Sora,"
        + "PL Jagoda,FI Eero,DK Signe,AT Korbinian,UA Solomiya,EE Kaspar,HU Lilla,RO Matei,CO Salome,NG Chidi,"
        + "ID Sekar,PE Illari,IS Birta,FR Mouette,IE Puffin,NL Zeehond,BE Jules,ES Gaviota,SE Tuva,IT Corallo,"
        + "DE Mieke,NO Havard,JP Umi,PL Szymon,FI Helmi,DK Asger,AT Resi,UA Bohdan,EE Liisa,HU Marci,"
        + "RO Anca,CO Thiago,NG Ngozi,ID Rizky,PE Sayri,IS Kari,FR Yanis,IE Oisin,NL Sanne,BE Fien,"
        + "ES Nerea,SE Sixten,IT Ginevra,DE Hauke,NO Maren,JP Kaito,PL Hania,FI Veikko,DK Liva,AT Xaver,"
        + "UA Zlata,EE Oskar,HU Dorka,RO Sorin,CO Valeria,NG Emeka,ID Laut,PE Urpi,IS Embla,FR Nolwenn,"
        + "IE Seaglass,NL Bries,BE Seppe,ES Unai,SE Juni,IT Onda,DE Wattwurm,NO Torsk,JP Kai,PL Mewa,"
        + "DK Villads,AT Gustl,UA Marko,EE Tuuli,HU Hanga,RO Ioana,CO Emilio,NG Folake,ID Dewi,PE Wayra,"
        + "IS Ari,FR Elouan,IE Saoirse,NL Jelle,BE Amber,ES Mencia,SE Hedda,IT Tullio,DE Enno,NO Odin,"
        + "JP Yuzu,PL Igor,FI Siiri,DK Karla,AT Flora,UA Yaryna,EE Johanna,HU Botond,RO Luca,CO Isabela,"
        + "NG Kelechi,ID Arus,PE Amaru,IS Sunna,FR Goelette,IE Tadhg,NL Fenna,BE Briek,ES Chispa,DE Jette";

    /// <summary>
    /// The order is the rarity: Loadout draws from the first one to four entries, so the last ball
    /// is open only to the strongest bots.
    /// </summary>
    static readonly string[] s_balls = [Icons.KindBall, "skinCoral", "skinLagoon", "skinNebula"];

    /// <summary>
    /// Skips the two-letter code and the space, so "IE Captain Brill" gives "Captain Brill". Codes
    /// must stay two letters long.
    /// </summary>
    public static IEnumerable<string> Names => People.Split(',').Select(static person => person[3..]);

    public static LeaderboardBotPool Pool()
    {
        var cards = CardsByAge();
        var pool = new LeaderboardBotPool
        {
            avatarSprites = new(SeaPortraits.Names, static name => SeaPortraits.Find(SeaPortraits.ForRival(name))),
            flagSprites = new(Flags.Countries, Flags.Of), ballSkins = new(s_balls, IconOf), boostCards = new(cards, IconOf),
        };
        // One sequence with a fixed seed runs through all bots. An extra draw for one bot changes
        // the equipment of the ones after it.
        var dice = new SeededRandom(1);
        foreach (var person in People.Split(','))
        {
            // Read before the bot is added, so the first is bot_0.
            var number = pool.personas.Count;
            // Every seventh bot is a VIP, starting with index 4, then 11 and 18. Portraits start
            // over from the first when the list runs out.
            pool.personas.Add(new BotPersona
            {
                botId = $"bot_{number}", name = person[3..], countryFlag = person[..2], isVip = number % 7 == 4,
                avatar = SeaPortraits.Names[number % SeaPortraits.Names.Count], showcaseLoadout = Loadout(dice, cards),
            });
        }
        return pool;
    }

    static Sprite? IconOf(string name) => Sheet.Current.Find(name);

    /// <summary>All cards in the order in which a player unlocks them.</summary>
    static string[] CardsByAge()
    {
        var tuning = CardsTuning.Current.cards;
        // Sorted by unlock level, and within a level by most copies first. The result holds icon
        // names, not card names, because the pool looks its pictures up by them.
        return
        [
            .. AbilityList.All.OrderBy(card => tuning[card.Name].unlockLevel).ThenByDescending(card => tuning[card.Name].copies)
                .Select(static card => card.Icon),
        ];
    }

    /// <summary>
    /// Draws a bot's equipment: the stronger the bot, the more and later its cards, the rarer its ball and the higher its damage.
    /// </summary>
    static ShowcaseLoadout Loadout(SeededRandom dice, string[] cards)
    {
        // The bot's strength, 0 to 3. All that follows scales with it.
        var progress = dice.Next(4);
        // Takes the earliest cards, from 7 at strength 0 up to all at strength 3: of 25 cards, 7,
        // 13, 19 or 25. Random removal then leaves 3 to 6 of them, still in unlock order. Fewer
        // than seven cards would make the slice run past the array.
        var known = new List<string>(cards[..(7 + (cards.Length - 7) * progress / 3)]);
        while (known.Count > 3 + progress) known.RemoveAt(dice.Next(known.Count));
        // The damage grows by a factor of 2.4 per step, with a random fraction of a step on top:
        // about 60 to 144 at strength 0 and 829 to 1991 at strength 3. The ball is drawn before
        // the damage, and swapping the two would change the results.
        return new()
        {
            ballSkin = s_balls[dice.Next(progress + 1)], boostCard = known.ToArray(),
            displayDps = MathF.Round(60 * MathF.Pow(2.4f, progress + (float)dice.NextDouble())),
        };
    }
}
