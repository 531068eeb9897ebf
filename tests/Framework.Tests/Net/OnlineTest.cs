namespace Spindrift.Tests;

/// <summary>A server, and an online game of the server's and the profile's features alone that has not logged in yet.</summary>
public abstract class OnlineTest : IDisposable
{
    private protected readonly TestStudio Studio = new();

    protected OnlineTest() => Launch();

    private protected TestGame Game { get; private set; } = null!;

    protected static IAuthorizationServerApi Session => Api<IAuthorizationServerApi>();

    protected static T Api<T>() where T : class, IServerApi => BaseServerApiManager.Find<T>()!;

    /// <summary>Ends the game that runs, and starts another.</summary>
    protected void Launch(IStorage? device = null, string? account = null)
    {
        Game?.Dispose();
        Game = Studio.Start(device, account);
        new ServerFeature().Init();
        new ProfileFeature().Init();
        Game.Finish();
    }

    protected void LogIn()
    {
        Session.Login(automatic: false);
        Until(() => Session.CurrentSessionState == SessionState.Opened);
        Play();
    }

    protected void Until(Func<bool> condition) => Studio.Until(Game, condition);

    protected void Play(float seconds = 0) => Studio.Play(Game, seconds);

    /// <summary>The answer or the error, whichever comes: exactly one must.</summary>
    protected object Ask(Action<Action<JSONNode>, Action<ServerApiError>> request)
    {
        List<object> outcomes = [];
        request(outcomes.Add, outcomes.Add);
        Until(() => outcomes.Count > 0);
        Play(0.3f);
        return Assert.Single(outcomes);
    }

    public void Dispose()
    {
        using (Studio) Game.Dispose();
        GC.SuppressFinalize(this);
    }
}
