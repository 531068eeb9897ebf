namespace Spindrift.Framework;

/// <summary>The callbacks of a request. Exactly one of them is called, once.</summary>
public sealed record ServerApiCallbacks(Action<JSONNode>? success, Action<ServerApiError>? fail);
