namespace Spindrift.Meta;

/// <summary>
/// The prizes of the chests after one run. They are saved from the end of the run on, and keys, card copies and owed prizes always change
/// within the same frame. So a game that is closed before <see cref="Pay"/> neither loses nor duplicates anything.
/// </summary>
public sealed class ChestHaul(IGlobalVariables variables)
{
    readonly Saved<Owed> _owed = new("chest_haul");
    readonly List<PrizeInformation> _prizes = [];

    /// <summary>The prizes so far, one entry for each kind in the order in which they came.</summary>
    public IReadOnlyList<PrizeInformation> Prizes => _prizes;

    public int Coins => _owed.Data.coins;

    public int Gems => _owed.Data.gems;

    /// <summary>Whether a run has ended and the player has not continued yet.</summary>
    public bool IsOpen => _owed.Data.isOpen;

    /// <summary>The free chest after this run.</summary>
    public ChestOffer FreeChest => ChestGroups.FreeChest(Runs, IsOpen ? _owed.Data.isWon : HasWonChapter);

    int Runs => variables.GetCampaignRunsCount();

    /// <summary>Whether the run was the first win of its chapter. Otherwise easy chapters would be played for their chests.</summary>
    static bool HasWonChapter => LevelManager.Instance is { breakSever.HasCompletedLevel: true };

    /// <summary>Draws the chests that the player can open after the run.</summary>
    public IReadOnlyList<ChestOffer> Draw() => [.. ChestGroups.For(Runs).Select(chest => chest.IsFree ? FreeChest : chest)];

    /// <summary>Starts collecting, with the run's free chests owed. Must be called in the frame in which a campaign run ends.</summary>
    public void Begin()
    {
        if (IsOpen) return;
        _owed.Data = new Owed { isOpen = true, isWon = HasWonChapter, freeChests = ChestGroups.FreeAfter(Runs) };
        _owed.Store();
    }

    public bool CanOpen(ChestOffer chest) => variables.GetCurrency(Currency.Keys) >= chest.Cost;

    /// <summary>Subtracts the keys and rolls the prizes. Returns null when there are not enough keys.</summary>
    public List<PrizeInformation>? Open(ChestOffer chest)
    {
        if (!CanOpen(chest)) return null;
        Begin();
        if (chest.IsFree) _owed.Data.freeChests--;
        else variables.For("chest").SubtractCurrency(Currency.Keys, chest.Cost, save: true);
        var prizes = ChestPrizes.Roll(chest.Type);
        Collect(prizes);
        return prizes;
    }

    /// <summary>Opens the free chests that the player has not opened.</summary>
    public void OpenFreeChests()
    {
        while (_owed.Data.freeChests > 0) Open(FreeChest);
    }

    /// <summary>Grants all prizes so far a second time.</summary>
    public void Double()
    {
        if (!IsOpen || CardsManager.Instance is not { } cards) return;
        foreach (var prize in _prizes)
            if (prize.prizeType == PrizeType.CARD) cards.AddCard(prize.id, prize.count);
        cards.SaveCard();
        Collect([.. _prizes]);
    }

    /// <summary>Credits the coins and gems that are owed, and drops the unopened free chests. More chests can still be opened.</summary>
    public void Credit()
    {
        if (!IsOpen) return;
        var owed = _owed.Data;
        _owed.Data = new Owed { isOpen = true, isWon = owed.isWon };
        _owed.Store();
        ChestPrizes.Credit(owed.coins, owed.gems);
    }

    /// <summary>Credits what is still owed and clears the prizes. The caller must count the run within the same frame.</summary>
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
        public bool isOpen, isWon;
        public int coins, gems, freeChests;
    }
}
