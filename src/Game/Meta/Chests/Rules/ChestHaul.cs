namespace Spindrift.Meta;

/// <summary>
/// What the chests after one run have given. It is stored from the end of the run on; keys, copies and a note of what is owed change
/// within the frame of an opening. So a game that is closed before <see cref="Pay"/> loses nothing and gets nothing twice.
/// </summary>
public sealed class ChestHaul(IGlobalVariables variables)
{
    readonly Saved<Owed> _owed = new("chest_haul");
    readonly List<PrizeInformation> _prizes = [];

    /// <summary>One entry for each kind, in the order in which they came.</summary>
    public IReadOnlyList<PrizeInformation> Prizes => _prizes;

    public int Coins => _owed.Data.coins;

    public int Gems => _owed.Data.gems;

    /// <summary>A run is over, and the player has not gone on yet.</summary>
    public bool IsOpen => _owed.Data.isOpen;

    /// <summary>In the frame in which a campaign run ends: its free chests are owed from now on.</summary>
    public void Begin()
    {
        if (IsOpen) return;
        _owed.Data = new Owed { isOpen = true, freeChests = ChestGroups.FreeAfter(variables.GetCampaignRunsCount()) };
        _owed.Store();
    }

    public bool CanOpen(ChestOffer chest) => variables.GetCurrency(Currency.Keys) >= chest.Cost;

    /// <summary>Takes the keys and rolls the prizes; null when the keys do not suffice.</summary>
    public List<PrizeInformation>? Open(ChestOffer chest)
    {
        if (!CanOpen(chest)) return null;
        Begin();
        if (chest.IsFree) _owed.Data.freeChests--;
        else variables.SubtractCurrency(Currency.Keys, chest.Cost, save: true);
        var prizes = ChestPrizes.Roll(chest.Type);
        Collect(prizes);
        return prizes;
    }

    /// <summary>For a player who did not get to them.</summary>
    public void OpenFreeChests()
    {
        while (_owed.Data.freeChests > 0) Open(ChestOffer.Free);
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

    /// <summary>Credits the coins and gems that are owed; chests that are still shut are given up. It stays open.</summary>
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
        _owed.Data.coins += prizes.Total(PrizeType.COINS);
        _owed.Data.gems += prizes.Total(PrizeType.GEM);
        _owed.Store();
    }

    sealed class Owed
    {
        public bool isOpen;
        public int coins, gems, freeChests;
    }
}
