/*
 * Links a lobby icon to one offer, its name and its running timer. Setup looks the timer up once,
 * so the manager must have created it before, and a button has to be rebuilt when timers are
 * replaced. Clicks are reported as a game event before the icon's usual click handling runs.
 */
using Spindrift.Lobby;

namespace Spindrift.Offers;

/// <summary>Base of the lobby buttons for active offers.</summary>
public abstract class OfferButton : BaseLobbyIcon
{
    OfferModel? offerModel;
    OfferTimer? offerTimer;

    /// <summary>Whether it has its own label for the time, in addition to the countdown of every icon.</summary>
    protected abstract bool WritesTime { get; }

    public void Setup(OfferModel offer)
    {
        (offerModel, offerTimer) = (offer, OfferManager.Current?.GetOfferTimer(offer));
        if (offerTimer is null) Log.Error("Failed to get timer for " + offer.Name);
        else timerView?.Init(offerTimer.Timer);
        SetOfferNameLabelText(offer.LocalizedName);
        if (WritesTime) this.Follow(ShowTime).Value(() => (int)(offerTimer?.Timer.TimeToStop ?? 0));
    }

    public override void OnButtonClick() => OnOfferButtonClicked();

    public void OnOfferButtonClicked()
    {
        if (offerModel != null) OfferManager.Send(OfferManager.ButtonClicked, offerModel, "buttonName", Object.Name);
        // Calls the base version on purpose, as this class's override leads back here and would
        // recurse without end.
        base.OnButtonClick();
    }

    public abstract void SetTimerLabelText(string text);

    public abstract void SetOfferNameLabelText(string text);

    void ShowTime() => SetTimerLabelText(offerTimer?.GetDefaultFormattedString() ?? "");
}

public sealed class PlinthUIOfferButton : OfferButton
{
    public IText? offerNameLabel, timerLabel;

    /// <summary>
    /// Setup reads this once, so timerLabel has to be assigned before it.
    /// </summary>
    protected override bool WritesTime => timerLabel != null;

    public override void SetTimerLabelText(string text) => timerLabel?.Text = text;

    public override void SetOfferNameLabelText(string text) => offerNameLabel?.Text = text;
}
