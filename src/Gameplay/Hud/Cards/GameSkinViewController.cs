using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The three rows of slots for the cards taken in a run, with the damage a second above them.</summary>
public sealed class GameSkinViewController : Component
{
    /// <summary>How far the damage a second sinks when there are no slots below it.</summary>
    const float RowHeight = 140;

    public required GameSkinView[] m_gameBallSkins, m_gameTrailSkins, m_gameBoosts;

    public SceneObject? m_dpsCounter;

    public GameSpeedControl? m_gameSpeed;

    public required CanvasGroup m_selfCG;

    int _ownedBallCard, _ownedTrailCard, _ownedBoostCard;
    Vector2? _dpsPlace;

    /// <summary>A run starts. Players who have not finished one yet see neither slots nor the damage a second.</summary>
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
        var cards = Resolver.Find<IUpgradeOfferManager>();
        Empty(m_gameBallSkins, cards?.BallSlot ?? 0);
        Empty(m_gameTrailSkins, cards?.TrailSlot ?? 0);
        Empty(m_gameBoosts, cards?.BoostSlots ?? 0);
    }

    /// <summary>Puts the card into the next slot of its kind, if there is one.</summary>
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
        var cards = Resolver.Find<IUpgradeOfferManager>();
        var hasSlots = cards != null && cards.BallSlot + cards.TrailSlot + cards.BoostSlots >= 1;
        box.Place = hasSlots ? place : place - new Vector2(0, RowHeight);
    }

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
        // A run over the dungeon's map has slots of its own, also those that the workshop has yet to give.
        if (LevelManager.Instance is { DungeonSession: IDungeonMapStage }) row[owned].Activate(true);
        row[owned++].SetView(card);
    }
}
