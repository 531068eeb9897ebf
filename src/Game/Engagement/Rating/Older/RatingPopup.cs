namespace Spindrift.Engagement;

/// <summary>Asks for a rating in a popup, for <see cref="RatePopupScenarioItem"/>. It saves the answer itself.</summary>
public sealed class RatingPopup : PlinthUIPopup
{
    readonly RatingPanel _panel = new();
    RateUsSettings? _settings;
    RateUsUserData? _record;

    /// <summary>Expects the <see cref="RateUsSettings"/> and the <see cref="RateUsUserData"/>.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is [RateUsSettings settings, RateUsUserData record]) (_settings, _record) = (settings, record);
        _panel.ShowsNeverAsk = _record?.ShowCount >= RatePopupScenarioItem.SHOW_NEVER_ASK_FROM;
    }

    protected override SceneObject Layout() => _panel.Build(Rate, NeverAsk, onCloseButton);

    void Rate()
    {
        _record?.LastStars = _panel.Rating;
        onCloseButton();
        if (_settings?.LeadsToStore(_panel.Rating) == true) RateUsPopupScenario.OpenStore();
        else if (_settings != null) RateUsPopupScenario.SendFeedbackEmail("", _panel.Rating);
    }

    void NeverAsk()
    {
        _record?.NeverAsk = true;
        onCloseButton();
    }
}
