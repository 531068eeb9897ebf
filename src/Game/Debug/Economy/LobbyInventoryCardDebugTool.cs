/*
 * Both buttons go through Give, which marks each name as received once. The dropdown offers the
 * configured names sorted without regard to case.
 */
using Spindrift.Meta;

namespace Spindrift.DebugTools;

/// <summary>Gives one copy of a card, or of every card.</summary>
public sealed class LobbyInventoryCardDebugTool : BaseDebugTool
{
    public readonly Dropdown popupsDropDown = new();

    /// <summary>
    /// Read from the manager at each use; without a manager the sequence is empty, and so is the
    /// dropdown.
    /// </summary>
    static IEnumerable<string> Names => CardsManager.Instance?.ConfigCards.Select(static card => card.cardName) ?? [];

    public void AddSelectedCard() => Give([popupsDropDown.Caption]);

    public void AddAllCards() => Give(Names);

    protected override SceneObject[] Layout() =>
        [popupsDropDown.Build(), Beside(Does("Give", AddSelectedCard), Does("Give all", AddAllCards))];

    protected override void Init() => popupsDropDown.Options = [.. Names.Order(StringComparer.OrdinalIgnoreCase)];

    static void Give(IEnumerable<string> names)
    {
        if (CardsManager.Instance is not { } cards) return;
        foreach (var name in names) cards.MarkCardAsReceived(name, 1);
        // One save after the loop covers the whole batch.
        cards.SaveCard();
    }
}
