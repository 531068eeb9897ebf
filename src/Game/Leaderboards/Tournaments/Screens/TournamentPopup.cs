using Spindrift.Level;

namespace Spindrift.Leaderboards;

/// <summary>Base of popups opened by a tournament. It updates with the tournament and closes when that stops.</summary>
public abstract class TournamentPopup : PlinthUIPopup
{
    protected RingsTournamentController Tournament { get; private set; } = null!;

    public override void ObjectiveInit(params object?[]? objects)
    {
        var tournament = Tournament = (RingsTournamentController)objects![0]!;
        Object.Add(new Watcher(this, tournament));
    }

    protected static void Play(int sound) => Resolver.Find<IAudioSystem>()?.PlaySFX(sound);

    protected static Sprite? Picture(string name) => new ImageAssetReference(Bundled.Picture(TournamentsFeature.BundleName, name)).Sprite;

    /// <summary>Updates the contents, at first and whenever the tournament has changed.</summary>
    protected abstract void Fill();

    protected SceneObject TimeLeft(Box box) =>
        WellFace.Clock(box, time => time.Countdown(() => (double)(Tournament?.Timer.TimeToStop ?? 0), form: TimeForm.Clock));

    protected void EnterRun()
    {
        ClosePopup();
        Resolver.Find<IInGameEntry>()?.EnterInGame(ObsidiaInGameEntry.OwnLevelKey);
    }

    /// <summary>Claims the reward that is due, animates it and closes. Stays open if it could not be granted.</summary>
    protected void Claim(SceneObject from)
    {
        var (reward, before) = (Tournament.GetReawrdProduct, Tournament.CurrentState);
        Tournament.GetCurrentReward();
        if (Tournament.CurrentState == before) return;
        Play(SoundNumber.Prize);
        if (reward != null) Goods.Fly(from, reward);
        ClosePopup();
    }

    sealed class Watcher(TournamentPopup popup, RingsTournamentController tournament) : Component
    {
        protected override void Wake() =>
            this.Follow(Show).Language().Value(() => (tournament.CurrentState, tournament.StandingsTime, tournament.PlayersScores));

        void Show()
        {
            if (popup.IsClosed) return;
            if (tournament.IsActive) popup.Fill();
            else popup.ClosePopup();
        }
    }
}
