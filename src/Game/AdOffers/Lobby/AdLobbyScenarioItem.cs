using Spindrift.Ads;
using Spindrift.Lobby;

namespace Spindrift.AdOffers;

/// <summary>The step of the lobby's queue that adds the <see cref="AdLobbyIcon"/> as soon as its location has an ad.</summary>
public sealed class AdLobbyScenarioItem(AdsAvailabilityValidator validator) : AbstractScenarioItem
{
    public const string AD = "ad";

    public Func<SceneObject?> link = static () => new AdLobbyIcon().Dressed(Icons.Ad, "ad_watch_caption");

    public override bool IsRemovable => true;

    public override bool CheckCondition() => validator.Status == AdValidationResult.Valid;

    public override void Execute()
    {
        (Resolver.Find<LobbyIconContainerManager>()?.AddIcon(AD, link) as IInjectableOf<AdsAvailabilityValidator>)?.Inject(validator);
        FinishExecute();
    }

    protected override void Wake()
    {
        validator.ReValidate();     // a new day may have begun
        validator.StatusChangedEvent += OnStatus;
    }

    protected override void Destroyed() => validator.StatusChangedEvent -= OnStatus;

    void OnStatus(bool isAvailable)
    {
        if (isAvailable) S.DI<LobbyIdleScenario>()?.LookAgain();
    }
}
