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
        var faults = new List<string>();
        foreach (var type in typeof(Ability).Assembly.GetTypes())
        {
            if (type.IsAbstract || !type.IsSubclassOf(typeof(Ability))) continue;
            if (type.GetField("Record")?.GetValue(null) is not AbilityRecord { Id: >= 0 })
                faults.Add($"src/Gameplay/Abilities/AbilityList.cs lacks {type.Name}.Record");
        }

        var numbers = CardsTuning.Current.cards;
        foreach (var ability in AbilityList.All)
        {
            if (GalleryTests.Sheet.Find(ability.Icon) is null) faults.Add($"content/icons/kit.json lacks \"{ability.Icon}\"");
            ExpectTexts(ability, "", "desc", "stats");
            foreach (var figure in ability.Figures)
            {
                var field = $"{(figure.IsBasic ? "base" : "spec")}{figure.Index + 1}";
                ExpectTexts(ability, figure.IsBasic ? [field] : [field, field + "_desc"]);
                if (numbers[ability.Name].figures[figure.Name].value <= 0)
                    faults.Add($"content/tuning/cards.json has no value for \"{figure.Name}\" of \"{ability.Name}\"");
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
    [InlineData("Shockwave", new[] { 0, 5, 9f }, 2.6f, 2)]
    [InlineData("Frost", new[] { 0, 9f, 0 }, 2.6f, 2.5f)]
    [InlineData("Chain Lightning", new[] { 0, 0, 8f }, 2, 1)]
    public void A_recharge_is_shown_no_shorter_than_the_halt_allows(string name, float[] upgrades, float before, float after)
    {
        using var game = TestGame.Start();
        var config = CardCatalogue.Build(CardsTuning.Current).Single(card => card.cardName == name);
        var card = new OfferCard { cardConfig = config, cardUpgradeBase = upgrades, cardUpgradeSpec = [0, 0] };
        var recharge = Enumerable.Range(0, upgrades.Length).Single(i => config.Param(isBase: true, i).name == "Recharge");
        Assert.Equal(before, card.Value(isBase: true, recharge), 4);
        Assert.Contains(recharge, card.Improvable(isBase: true));
        upgrades[recharge] += 4;
        Assert.Equal(after, card.Value(isBase: true, recharge), 4);
        Assert.DoesNotContain(recharge, card.Improvable(isBase: true));
    }

    [Fact]
    public void Every_ability_sounds_like_a_part_of_the_game() =>
        Assert.All(SoundBook.Play(AbilityList.Sounds).Abilities, static clip => Listener.Accepts(clip));
}
