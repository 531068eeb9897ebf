using System.Collections;

namespace Spindrift.Gameplay;

/// <summary>Tickets that let the player skip advertising.</summary>
public interface ISkipitBalanceGate
{
    bool HasTickets { get; }

    event Action Changed;

    IEnumerator OpenOfferPopup();

    bool Enabled { get; }

    bool HasShownOfferThisCycle { get; }

    bool ShouldShowStartupPrompt { get; }
}
