using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Calls services, the HUD, abilities and modes from a run. An exception is logged and the run goes on; a missing target is skipped.
/// </summary>
static class Guarded
{
    /// <summary>Calls the registered service, if there is one.</summary>
    public static void Call<T>(Action<T> call) where T : class => On(Resolver.Find<T>(), call);

    public static void On<T>(T? who, Action<T> call) where T : class => On(who, call, static (who, call) => call(who));

    /// <summary>Passes an additional value, so that frequent calls need no closure.</summary>
    public static void On<T, TWith>(T? who, TWith with, Action<T, TWith> call) where T : class
    {
        if (!Life.Alive(who)) return;
        try
        {
            call(who, with);
        }
        catch (Exception e)
        {
            Log.Exception(e, who);
        }
    }
}
