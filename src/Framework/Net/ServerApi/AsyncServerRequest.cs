namespace Spindrift.Framework;

/// <summary>A request that a coroutine or a task can wait for. It is sent when something first waits for it.</summary>
public class AsyncServerRequest<T>(
    Action<Action<JSONNode>, Action<ServerApiError>> request, IAsyncServerRequestResponseParser<T>? parser = null) : IEnumerator
    where T : class
{
    readonly IAsyncServerRequestResponseParser<T> _parser = parser ?? new GenericPlinthResponseParser<T>();
    Action<T?>? _onSuccess;
    Action<ServerApiError>? _onFailure;
    TaskCompletionSource? _run;

    public T? Response { get; private set; }

    public ServerApiError? Error { get; private set; }

    /// <summary>Whether the request has failed. Also true while there is no answer yet.</summary>
    public bool HasError => _run?.Task.IsCompleted != true || Error != null;

    object? IEnumerator.Current => Response;

    public AsyncServerRequest<T> SetOkCallback(Action<T?> ok)
    {
        _onSuccess = ok;
        return this;
    }

    public AsyncServerRequest<T> SetErrorCallback(Action<ServerApiError> err)
    {
        _onFailure = err;
        return this;
    }

    public bool MoveNext() => !SendAsync().IsCompleted;

    /// <summary>Resets the request, so that the next wait sends it again. An outstanding answer is ignored.</summary>
    public void Reset()
    {
        var run = _run;
        (_run, Response, Error) = (null, null, null);
        run?.TrySetCanceled();
    }

    public Task SendAsync()
    {
        if (_run != null) return _run.Task;
        var run = _run = new TaskCompletionSource();
        request(
            json =>
            {
                if (run != _run) return;
                Response = CreateResponseFromJSONNode(json);
                run.SetResult();
                _onSuccess?.Invoke(Response);
            },
            error =>
            {
                if (run != _run) return;
                var told = Error = Unwrap(error);
                run.SetResult();
                _onFailure?.Invoke(told);
            });
        return run.Task;
    }

    public async Task<T?> GetResponseAsync()
    {
        await SendAsync();
        return Response;
    }

    public T? CreateResponseFromJSONNode(JSONNode json) => _parser.Parse(json);

    /// <summary>Extracts the "error" from a refused request, whose description is the server's whole answer.</summary>
    static ServerApiError Unwrap(ServerApiError error) => StrictJson.ReadObject(error.Description ?? "") is { } answer
        ? new ServerApiError(error.Type, answer.TextAt(BaseServerApi.ErrorJsonField))
        : error;
}

/// <summary>A request that returns the JSON answer unchanged.</summary>
public sealed class AsyncJsonServerRequest(Action<Action<JSONNode>, Action<ServerApiError>> request)
    : AsyncServerRequest<JSONNode>(request, new AsyncServerRequestNoParser());
