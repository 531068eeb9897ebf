namespace Spindrift.Framework;

/// <summary>Reports errors between a provider and its storage: the reason is logged, and the result is null.</summary>
static class Failure
{
    internal static T? Error<T>(string why) where T : class
    {
        Log.Error(why);
        return null;
    }

    internal static T? Warning<T>(string why) where T : class
    {
        Log.Warning(why);
        return null;
    }

    /// <summary>Runs a step. An exception is logged and gives null, so that the request still ends.</summary>
    internal static T? Caught<T>(Func<T?> step) where T : class
    {
        try
        {
            return step();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return null;
        }
    }
}
