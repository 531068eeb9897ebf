using Spindrift.Ads;
using Spindrift.Lobby;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>The step of the lobby's queue that adds the <see cref="AdLobbyIcon"/> as soon as its location can pay.</summary>
public sealed class AdLobbyScenarioItem(AdsAvailabilityValidator validator) : AbstractScenarioItem
{
    public const string AD = "ad";

    readonly IAd _ad = AdLobbyIcon.AdOf(validator);

    public Func<SceneObject?> link = static () => new AdLobbyIcon().Dressed(Icons.Ad, "ad_watch_caption");

    public override bool IsRemovable => true;

    public override bool CheckCondition() => _ad.IsAvailable;

    public override void Execute()
    {
        (Resolver.Find<LobbyIconContainerManager>()?.AddIcon(AD, link) as IInjectableOf<AdsAvailabilityValidator>)?.Inject(validator);
        FinishExecute();
    }

    protected override void Wake()
    {
        this.Follow(validator.ReValidate).Value(static () => PrivilegesManager.Today);      // the limit is for a day
        _ad.AvailabilityChangedEvent += OnChanged;
    }

    protected override void Destroyed() => _ad.AvailabilityChangedEvent -= OnChanged;

    void OnChanged()
    {
        if (_ad.IsAvailable) S.DI<LobbyIdleScenario>()?.LookAgain();
    }
}
