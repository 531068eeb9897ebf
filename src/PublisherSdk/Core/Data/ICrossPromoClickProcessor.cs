namespace Spindrift.PublisherSdk;

/// <summary>Handles a click on an ad for another game of the publisher.</summary>
public interface ICrossPromoClickProcessor
{
    void OnClick(ICrossPromoAdActionParams adData);
}
