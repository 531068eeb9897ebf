namespace Spindrift.Meta;

/// <summary>The deck: which cards come into a run.</summary>
public sealed partial class CardsManager
{
    public const int DeckSlots = 8;

    const int Empty = -1;

    /// <summary>With a deck its slots, otherwise all owned cards from the first on.</summary>
    int[] _currentCardSlotIDs = [];

    public bool HasEmptySlot => _currentCardSlotIDs.Contains(Empty);

    public bool HasCardInActive(int cardIndex) => _currentCardSlotIDs.Contains(cardIndex);

    /// <summary>The slot's card, or -1.</summary>
    public int GetCardInSlot(int slotID)
    {
        if (slotID < _currentCardSlotIDs.Length) return _currentCardSlotIDs[slotID];
        Log.Warning("WRONG BEHAVIOUR", this);
        return _currentCardSlotIDs.Length > 0 ? _currentCardSlotIDs[^1] : Empty;
    }

    /// <summary>Puts the card into the first empty slot.</summary>
    public void SetNewCard(int cardIndex)
    {
        var slot = Array.IndexOf(_currentCardSlotIDs, Empty);
        if (slot >= 0) SetReplaceCard(cardIndex, slot);
    }

    public void SetReplaceCard(int cardIndex, int slotIndex)
    {
        _currentCardSlotIDs[slotIndex] = cardIndex;
        _prefs.SetInt(SlotKey(slotIndex), cardIndex);
    }

    /// <summary>Takes the card out of its slot; those behind it move up.</summary>
    public void ClearCardFromActive(int cardIndex)
    {
        var slots = _currentCardSlotIDs;
        var slot = Array.IndexOf(slots, cardIndex);
        if (slot < 0) return;
        Array.Copy(slots, slot + 1, slots, slot, slots.Length - slot - 1);
        slots[^1] = Empty;
        for (var i = 0; i < slots.Length; i++) _prefs.SetInt(SlotKey(i), slots[i]);
    }

    public List<CardConfig> GetPocketCardConfigs() =>
        [.. _currentCardSlotIDs.Take(DeckSlots).Where(index => index >= 0).Select(GetCardConfig)];

    /// <summary>A player who never chose begins with the first owned cards.</summary>
    int[] StoredDeck()
    {
        var owned = OwnedCards();
        var isChosen = _prefs.HasKey(SlotKey(0));
        var deck = new int[DeckSlots];
        for (var i = 0; i < deck.Length; i++)
        {
            var card = isChosen ? _prefs.GetInt(SlotKey(i), Empty) : i < owned.Length ? owned[i] : Empty;
            deck[i] = card < configCards.Length ? card : Empty;
        }
        return deck;
    }

    internal static string SlotKey(int slot) => FormattableString.Invariant($"cu_crd_{slot + 1}");
}
