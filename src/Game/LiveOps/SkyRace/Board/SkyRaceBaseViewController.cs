using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Keeps one row for each racer, regardless of place. The player's is the last, so that it is drawn in front.</summary>
public abstract class SkyRaceBaseViewController<TRow> : Component where TRow : SkyRaceBaseUserViewController
{
    protected readonly BaseSkyRaceController skyRaceController = Resolver.Need<BaseSkyRaceController>();
    protected readonly SceneObject userViewsContainer = new("Racers", Box.Fill());

    readonly List<TRow> _views = [];

    public IReadOnlyList<TRow> Views => _views;

    protected abstract SceneObject UserViewTemplate(SkyRacePlayerData racer);

    protected virtual void InitPlayersViews()
    {
        var racers = skyRaceController.CurPlayersData;
        for (var i = 0; i < racers.Length; i++)
        {
            if (i == _views.Count)
            {
                var row = UserViewTemplate(racers[i]);
                _views.Add(row.Get<TRow>()!);
                userViewsContainer.Add(row);
            }
            _views[i].Init(Resolver.Find<UserAvatarContainer>(), racers[i], skyRaceController);
        }
    }
}
