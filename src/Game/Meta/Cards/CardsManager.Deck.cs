namespace Spindrift.Meta;

/// <summary>The deck: the cards that can appear in a run.</summary>
public sealed partial class CardsManager
{
    public const int DeckSlots = 8;

    const int Empty = -1;

    /// <summary>The cards in the slots of the deck or, without a deck, all owned cards in their order.</summary>
    int[] _currentCardSlotIDs = [];

    public bool HasEmptySlot => _currentCardSlotIDs.Contains(Empty);

    public bool HasCardInActive(int cardIndex) => _currentCardSlotIDs.Contains(cardIndex);

    /// <summary>The index of the card in a slot, or -1 when the slot is empty.</summary>
    public int GetCardInSlot(int slotID)
    {
        if (slotID < _currentCardSlotIDs.Length) return _currentCardSlotIDs[slotID];
        Log.Warning("WRONG BEHAVIOUR", this);
        return _currentCardSlotIDs.Length > 0 ? _currentCardSlotIDs[^1] : Empty;
    }

    /// <summary>Puts a card into the first empty slot. Does nothing when the deck is full.</summary>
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

    /// <summary>Removes a card from the deck. The cards behind it move up.</summary>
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

    /// <summary>Reads the saved deck. If the player has never chosen one, it consists of the first owned cards.</summary>
    int[] StoredDeck()
    {
        var owned = OwnedCards();
        var isChosen = _prefs.HasKey(SlotKey(0));
        var deck = new int[DeckSlots];
        for (var i = 0; i < deck.Length; i++)
        {
            var card = isChosen ? _prefs.GetInt(SlotKey(i), Empty) : i < owned.Length ? owned[i] : Empty;
            deck[i] = card >= 0 && card < configCards.Length ? card : Empty;
        }
        return deck;
    }

    internal static string SlotKey(int slot) => FormattableString.Invariant($"cu_crd_{slot + 1}");
}
