namespace Spindrift.Meta;

/// <summary>
/// What the chests after one run have given. Keys, copies and a note of the coins and gems that are owed change within the frame of
/// an opening, so a game that is closed before <see cref="Pay"/> loses nothing and gets nothing twice.
/// </summary>
public sealed class ChestHaul(IGlobalVariables variables)
{
    readonly Saved<Owed> _owed = new("chest_haul");
    readonly List<PrizeInformation> _prizes = [];

    /// <summary>One entry for each kind, in the order in which they came.</summary>
    public IReadOnlyList<PrizeInformation> Prizes => _prizes;

    public int Coins => _owed.Data.coins;

    public int Gems => _owed.Data.gems;

    /// <summary>A chest was opened, and the player has not gone on yet.</summary>
    public bool IsOpen => _owed.Data.isOpen;

    public bool CanOpen(ChestOffer chest) => variables.GetCurrency(Currency.Keys) >= chest.Cost;

    /// <summary>Takes the keys and rolls the prizes; null when the keys do not suffice.</summary>
    public List<PrizeInformation>? Open(ChestOffer chest)
    {
        if (!CanOpen(chest)) return null;
        if (!chest.IsFree) variables.SubtractCurrency(Currency.Keys, chest.Cost, save: true);
        var prizes = ChestPrizes.Roll(chest.Type);
        Collect(prizes);
        return prizes;
    }

    /// <summary>All that has come so far comes once more.</summary>
    public void Double()
    {
        if (!IsOpen || CardsManager.Instance is not { } cards) return;
        foreach (var prize in _prizes)
            if (prize.prizeType == PrizeType.CARD) cards.AddCard(prize.id, prize.count);
        cards.SaveCard();
        Collect([.. _prizes]);
    }

    /// <summary>Credits the coins and gems that are owed. It stays open.</summary>
    public void Credit()
    {
        if (!IsOpen) return;
        var owed = _owed.Data;
        _owed.Data = new Owed { isOpen = true };
        _owed.Store();
        ChestPrizes.Credit(owed.coins, owed.gems);
    }

    /// <summary>Credits what is still owed, and is empty again. Whoever calls it counts the run within the same frame.</summary>
    public void Pay()
    {
        if (!IsOpen) return;
        Credit();
        _owed.Data = new Owed();
        _owed.Store();
        _prizes.Clear();
    }

    void Collect(List<PrizeInformation> prizes)
    {
        foreach (var prize in prizes) _prizes.Merge(prize);
        _owed.Data = new Owed { isOpen = true, coins = Coins + prizes.Total(PrizeType.COINS), gems = Gems + prizes.Total(PrizeType.GEM) };
        _owed.Store();
    }

    sealed class Owed
    {
        public bool isOpen;
        public int coins, gems;
    }
}
