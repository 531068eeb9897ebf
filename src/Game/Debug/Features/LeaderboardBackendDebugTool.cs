/*
 * Writes the state of the league and its backend into one label, and again when a watched value
 * changes. Without a league the label says so and nothing is followed.
 */
using Spindrift.Leaderboards;

namespace Spindrift.DebugTools;

/// <summary>Shows the state of the connection between the league and its service.</summary>
public sealed class LeaderboardBackendDebugTool : BaseDebugComponent
{
    /// <summary>
    /// Made by Data, so names and ids appear literally even if they look like tags.
    /// </summary>
    public readonly Label infoLabel = Data();

    protected override SceneObject[] Layout() => [Line(infoLabel)];

    protected override void Init()
    {
        if (Resolver.Find<LeaderboardManager>() is not { } league)
        {
            infoLabel.Text = "LeaderboardManager not resolved";
            return;
        }
        // The backend is read through the league each time, so a replaced one is followed too. Its
        // name and IsSupported are not watched themselves and are only rewritten along with the
        // rest.
        this.Follow(() => Show(league)).Value(() => league.Backend).Value(() => league.LeaderboardId).Value(() =>
            (league.Backend.Status, league.Backend.IsAuthenticated, league.IsAwaitingLogin, league.ShouldTryLoginThisSession));
    }

    void Show(LeaderboardManager league) => infoLabel.Text =
        $"Backend: {league.Backend.BackendName}\nIsSupported: {league.Backend.IsSupported}\n"
        + $"IsAuthenticated: {league.Backend.IsAuthenticated}\nStatus: {league.Backend.Status}\n"
        + $"IsAwaitingLogin: {league.IsAwaitingLogin}\nShouldTryLoginThisSession: {league.ShouldTryLoginThisSession}\n"
        + $"LeaderboardId: {league.LeaderboardId}";
}
