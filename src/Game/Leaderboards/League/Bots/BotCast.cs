using Spindrift.Meta;

namespace Spindrift.Leaderboards;

/// <summary>
/// The game's bots, enough for the longest table without a name twice. Append new ones at the end: a bot's index is its id and decides its
/// looks.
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
        + "FR Solene,IE Cormac,NL Sanne,BE Noor,ES Nerea,SE Ebba,IT Ginevra,DE Fiete,NO Sunniva,JP Sora,PL Hania,FI Eero,DK Signe,"
        + "AT Resi,UA Solomia,EE Liisa,HU Boglarka,RO Andrei,CO Valentina,NG Chidi,ID Wayan,PE Chaska,IS Birta,FR Gaspard,IE Saoirse,"
        + "NL Daan,BE Bram,ES Gael,SE Nils,IT Tommaso,DE Kuddel,NO Havard,JP Umi,PL Kuba,FI Saimi,DK Villads,AT Xaver,UA Ostap,"
        + "EE Tarmo,HU Marci,RO Ioana,CO Samuel,NG Amara,ID Sari,PE Illari,IS Ari,FR Mistral,IE Old Finbar,NL Zeehond,BE Elke,"
        + "ES Marinero,SE Majken,IT Polpo,DE Mieke,NO Makrell,JP Kaito,PL Bursztyn,FI Hylje,DK Krabbe,AT Donauwelle,UA Chaika,EE Kaur,"
        + "HU Zoli,RO Doina,CO Cangrejo,NG Yetunde,ID Gurita,PE Rocio,IS Lundi,FR Clemence,IE Aoife,NL Fenna,BE Garnaal,ES Alba,"
        + "SE Vidar,IT Zeno,DE Strandgut,NO Ragna,JP Hotaru,PL Jagoda,FI Ilmari,DK Astrid,AT Lois,UA Bohdan,EE Tuuli,HU Pisti,"
        + "RO Sorin,CO Yuliana,NG Emeka,ID Dewi,PE Amaru,IS Katla,FR Titouan,IE Selkie,NL Maartje,BE Seppe,ES Unai,SE Pricken,"
        + "IT Brezza,DE Ole,NO Jorunn,JP Riku,PL Wojtek,FI Venla,DK Bjarke,AT Zenzi,UA Zlata,EE Meelis,HU Dorka,RO Catalina,CO Nico,"
        + "NG Ngozi,ID Agus,PE Pelicano,IS Orri,FR Bigorneau,SE Tuva,DE Wattwurm,JP Tako";

    static readonly string[] s_balls = [Icons.KindBall, "skinCoral", "skinLagoon", "skinNebula"];

    public static IEnumerable<string> Names => People.Split(',').Select(static person => person[3..]);

    public static LeaderboardBotPool Pool()
    {
        var cards = CardsByAge();
        var pool = new LeaderboardBotPool
        {
            avatarSprites = new(SeaPortraits.Names, static name => SeaPortraits.Find(SeaPortraits.ForRival(name))),
            flagSprites = new(Flags.Countries, Flags.Of), ballSkins = new(s_balls, IconOf), boostCards = new(cards, IconOf),
        };
        var dice = new SeededRandom(1);
        foreach (var person in People.Split(','))
        {
            var number = pool.personas.Count;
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
        var progress = dice.Next(4);
        var known = new List<string>(cards[..(7 + (cards.Length - 7) * progress / 3)]);
        while (known.Count > 3 + progress) known.RemoveAt(dice.Next(known.Count));
        return new()
        {
            ballSkin = s_balls[dice.Next(progress + 1)], boostCard = known.ToArray(),
            displayDps = MathF.Round(60 * MathF.Pow(2.4f, progress + (float)dice.NextDouble())),
        };
    }
}
