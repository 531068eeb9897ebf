namespace Spindrift.Framework;

/// <summary>Who hears how a request has ended. One of the two is called, once.</summary>
public sealed record ServerApiCallbacks(Action<JSONNode>? success, Action<ServerApiError>? fail);
