/*
 * Holds the list of abilities against the tuning, the texts and the icon sheet, and gathers what
 * is missing into one list that names the files to edit. A second test builds cards from tuning
 * changed in memory, to see that a shown recharge stops at the halt of its shot. The last one
 * passes the clips of the abilities to the listener. The tests share no state, and each that needs
 * a game starts its own.
 */
using Spindrift.Meta;

namespace Spindrift.Tests;

public sealed class CardCatalogueTests
{
    /// <summary>Every fault begins with the file to edit.</summary>
    [Fact]
    public void Every_ability_has_its_line_its_numbers_its_texts_and_its_picture()
    {
        using var game = TestGame.Start();
        game.Allow("cards.json");           // the list below says it better
        LanguageService.Start(Path.Combine(AppContext.BaseDirectory, "texts"));
        // Gathered and asserted once at the end, so a single failing run shows the whole list of
        // gaps.
        var faults = new List<string>();
        foreach (var type in typeof(Ability).Assembly.GetTypes())
        {
            if (type.IsAbstract || !type.IsSubclassOf(typeof(Ability))) continue;
            // Reflection finds classes that were never entered in the list. A missing static
            // Record, one of another type, or one with a negative Id counts as a fault.
            if (type.GetField("Record")?.GetValue(null) is not AbilityRecord { Id: >= 0 })
                faults.Add($"src/Gameplay/Abilities/AbilityList.cs lacks {type.Name}.Record");
        }

        var numbers = CardsTuning.Current.cards;
        foreach (var ability in AbilityList.All)
        {
            if (GalleryTests.Sheet.Find(ability.Icon) is null) faults.Add($"content/icons/kit.json lacks \"{ability.Icon}\"");
            ExpectTexts(ability, "", "desc", "stats");
            // 199 runs still pass, 200 are reported.
            if (numbers[ability.Name].unlockLevel is >= 200 and var runs)
                faults.Add($"content/tuning/cards.json: \"{ability.Name}\" is in no chest before {runs} runs");
            foreach (var figure in ability.Figures)
            {
                // Index counts from 0 and the text keys from 1: a basic figure with Index 0 needs
                // base1, a special one with Index 1 needs spec2 and spec2_desc.
                var field = $"{(figure.IsBasic ? "base" : "spec")}{figure.Index + 1}";
                ExpectTexts(ability, figure.IsBasic ? [field] : [field, field + "_desc"]);
                // The first slip that matches wins, and null means none. A value of 100 with an
                // upgrade of 1 gives a ratio of 0.01 and is reported, while an upgrade of 0 skips
                // the ratio altogether.
                if (SlipIn(numbers[ability.Name].figures[figure.Name]) is { } slip)
                    faults.Add($"content/tuning/cards.json: \"{figure.Name}\" of \"{ability.Name}\" {slip}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Empty(game.Log);

        void ExpectTexts(AbilityRecord ability, params string[] fields) => faults.AddRange(
            fields.Select(field => ContentText.CardKey(ability.Name, field)).Where(static key => !Localization.Exists(key))
                .Select(static key => $"content/texts/cards.tsv lacks {key}"));
    }

    /// <summary>A shot halts rings, and the next one waits at least as long.</summary>
    [Theory]
    [InlineData("Shockwave", 2)]
    [InlineData("Chain Lightning", 2.5f)]
    [InlineData("Frost", 4)]
    public void A_recharge_is_shown_no_shorter_than_the_halt_allows(string name, float halt)
    {
        using var game = TestGame.Start();
        var tuning = new CardsTuning();
        // Recharge starts at 8 and loses 1 with each upgrade. The other figures stay at 2.
        foreach (var (figure, numbers) in tuning.cards[name].figures)
            (numbers.value, numbers.upgrade) = figure == "Recharge" ? (8, -1) : (2, 0);
        var config = CardCatalogue.Build(tuning).Single(card => card.cardName == name);
        // The place of Recharge among the three basic parameters is looked up by name, and Single
        // throws if there is none or more than one.
        var recharge = Enumerable.Range(0, 3).Single(i => config.Param(isBase: true, i).name == "Recharge");
        var card = new OfferCard { cardConfig = config, cardUpgradeBase = new float[3], cardUpgradeSpec = new float[2] };

        // 8 - 3 = 5 is above the longest halt of 4, so the plain result is shown.
        card.cardUpgradeBase[recharge] = 3;
        Assert.Equal(5, card.Value(isBase: true, recharge));
        Assert.Contains(recharge, card.Improvable(isBase: true));
        // 8 - 7 = 1 is below each halt in the list, so the halt is shown instead, and a further
        // upgrade would change nothing.
        card.cardUpgradeBase[recharge] = 7;
        Assert.Equal(halt, card.Value(isBase: true, recharge));
        Assert.DoesNotContain(recharge, card.Improvable(isBase: true));
    }

    [Fact]
    public void Every_ability_sounds_like_a_part_of_the_game() =>
        Assert.All(SoundBook.Play(AbilityList.Sounds).Abilities, static clip => Listener.Accepts(clip));

    /// <summary>
    /// Finds what nobody can mean, such as two digits too many. The limits are so wide that whoever balances the game never meets them.
    /// </summary>
    static string? SlipIn(FigureTuning numbers) => numbers switch
    {
        { value: <= 0 } => "needs a value above 0",
        SpecialFigureTuning { fromLevel: > 15 and var level } => $"opens at level {level}, which takes more than a month",
        { upgrade: not 0 } when MathF.Abs(numbers.upgrade / numbers.value) is < 0.02f or > 5 =>
            $"begins at {numbers.value}, which an upgrade of {numbers.upgrade} does not fit",
        _ => null,
    };
}
