using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The three rows of slots for the cards taken in a run, with the damage per second above them.</summary>
public sealed class GameSkinViewController : Component
{
    /// <summary>The distance by which the damage per second moves down when there are no slots.</summary>
    const float RowHeight = 140;

    public required GameSkinView[] m_gameBallSkins, m_gameTrailSkins, m_gameBoosts;

    public SceneObject? m_dpsCounter;

    public GameSpeedControl? m_gameSpeed;

    public required CanvasGroup m_selfCG;

    int _ownedBallCard, _ownedTrailCard, _ownedBoostCard;
    Vector2? _dpsPlace;

    /// <summary>
    /// Prepares the slots for a run. Players who have not finished a run yet see neither slots nor the damage per second.
    /// </summary>
    public void Initialize()
    {
        if (m_gameSpeed is { } speed) speed.Object.ActiveSelf = false;
        var knows = Resolver.Need<IGlobalVariables>().GetCampaignRunsCount() >= 1;
        m_selfCG.Alpha = knows ? 1 : 0;
        if (m_dpsCounter is { } counter) counter.ActiveSelf = knows;
        if (!knows) return;
        ResetForDuel();
        PlaceCounter();
    }

    /// <summary>Empties all slots.</summary>
    public void ResetForDuel()
    {
        _ownedBallCard = _ownedTrailCard = _ownedBoostCard = 0;
        Empty(m_gameBallSkins, SlotsOf(UpgradeOfferCardSlot.BALL));
        Empty(m_gameTrailSkins, SlotsOf(UpgradeOfferCardSlot.TRAIL));
        Empty(m_gameBoosts, SlotsOf(UpgradeOfferCardSlot.NONE));
    }

    /// <summary>Puts the card into the next free slot of its kind, if there is one.</summary>
    public void AddCard(OfferCard offerCard)
    {
        switch (offerCard.cardConfig.cardSlot)
        {
            case UpgradeOfferCardSlot.BALL:
                Put(offerCard, m_gameBallSkins, ref _ownedBallCard);
                break;
            case UpgradeOfferCardSlot.TRAIL:
                Put(offerCard, m_gameTrailSkins, ref _ownedTrailCard);
                break;
            case UpgradeOfferCardSlot.NONE:
                Put(offerCard, m_gameBoosts, ref _ownedBoostCard);
                break;
        }
    }

    public void UpdateCard()
    {
        foreach (var row in (ReadOnlySpan<GameSkinView[]>)[m_gameBallSkins, m_gameTrailSkins, m_gameBoosts])
            foreach (var view in row) view.UpdateInfo();
    }

    void PlaceCounter()
    {
        if (m_dpsCounter?.Box is not { } box) return;
        var place = _dpsPlace ??= box.Place;
        var hasSlots = Enum.GetValues<UpgradeOfferCardSlot>().Any(static kind => SlotsOf(kind) > 0);
        box.Place = hasSlots ? place : place - new Vector2(0, RowHeight);
    }

    /// <summary>The number of slots for a kind of card. A run on the dungeon map has its own; any other asks the campaign.</summary>
    static int SlotsOf(UpgradeOfferCardSlot kind) =>
        LevelManager.Instance is { DungeonSession: IDungeonMapStage stage } ? stage.SlotsOf(kind)
        : Resolver.Find<IUpgradeOfferManager>() is not { } cards ? 0
        : kind switch
        {
            UpgradeOfferCardSlot.BALL => cards.BallSlot,
            UpgradeOfferCardSlot.TRAIL => cards.TrailSlot,
            _ => cards.BoostSlots,
        };

    static void Empty(GameSkinView[] row, int usable)
    {
        for (var i = 0; i < row.Length; i++)
        {
            row[i].Activate(i < usable);
            row[i].SetEmpty();
        }
    }

    static void Put(OfferCard card, GameSkinView[] row, ref int owned)
    {
        if (owned >= row.Length) return;
        row[owned++].SetView(card);
    }
}
