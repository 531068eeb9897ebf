using Spindrift.Meta;

namespace Spindrift.Tests;

public sealed class CardCatalogueTests
{
    [Fact]
    public void Every_card_has_numbers_and_texts()
    {
        using var game = TestGame.Start();
        LanguageService.Start(Path.Combine(AppContext.BaseDirectory, "texts"));
        var faults = new List<string>();
        foreach (var card in CardCatalogue.Build(CardsTuning.Current))
        {
            Expect(card, "");
            Expect(card, "desc");
            Expect(card, "stats");
            for (var i = 0; i < 3; i++)
            {
                if (card.Param(isBase: true, i) is { Exists: true } basic)
                {
                    Expect(card, $"base{i + 1}");
                    if (basic.initialValue <= 0) faults.Add($"{card.cardName} lacks the number of parameter {i + 1}");
                }
                if (card.Param(isBase: false, i) is not { Exists: true } special) continue;
                Expect(card, $"spec{i + 1}");
                Expect(card, $"spec{i + 1}_desc");
                if (special is { lockLevel: < 2 } or { initialValue: <= 0 }) faults.Add($"{card.cardName} never shows special {i + 1}");
            }
        }
        Assert.Empty(faults);
        Assert.Empty(game.Log);

        void Expect(CardConfig card, string field)
        {
            var key = ContentText.CardKey(card.cardName, field);
            if (!Localization.Exists(key)) faults.Add($"{key} has no text");
        }
    }
}
