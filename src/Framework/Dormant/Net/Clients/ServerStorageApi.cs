namespace Spindrift.Dormant;

/// <summary>Loads levels from the server. The callback receives the level or an error.</summary>
public interface IIngameModelProviderServerApi
{
    void LoadLvl(int lvlId, Action<JSONNode?, IServerError?> cb);

    void LoadLvlBySelector(int inGameModelSelectorId, Action<JSONNode?, IServerError?> cb);
}

/// <summary>Loads the game's data from the server, for a build that contains none. It needs no session.</summary>
public class ServerStorageApi(string hostUrl, ServerStorageApi.IFocusGroupProvider fgProvider)
    : BaseServerApi(hostUrl), IIngameModelProviderServerApi
{
    /// <summary>Provides the player's focus group as the number that the server expects.</summary>
    public interface IFocusGroupProvider
    {
        int GetCurrentFocusGroup();
    }

    public void LoadAllModels(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        Get("/webgl/models", successCallback, failCallback);

    public void LoadLvl(int lvlId, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        Get($"/webgl/level?id={lvlId}&focus_group_id={fgProvider.GetCurrentFocusGroup()}", successCallback, failCallback);

    public void LoadAdaptation(int inGameModelSelectorId, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        Get($"/webgl/adaptation?id={inGameModelSelectorId}", successCallback, failCallback);

    public void StoreUserId(string id, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendNetworkRequest("/webgl/id", RequestType.PUT, id, new(successCallback, failCallback));

    public virtual void LoadLvl(int lvlId, Action<JSONNode?, IServerError?> cb) => LoadLvl(lvlId, json => cb(json, null), Failure(cb));

    public virtual void LoadLvlBySelector(int inGameModelSelectorId, Action<JSONNode?, IServerError?> cb) =>
        LoadAdaptation(inGameModelSelectorId, json => cb(json, null), Failure(cb));

    static Action<ServerApiError> Failure(Action<JSONNode?, IServerError?> cb) => error => cb(null, new BaseServerError(error.Description));

    void Get(string path, Action<JSONNode>? success, Action<ServerApiError>? fail) =>
        SendNetworkRequest(path, RequestType.GET, null, new(success, fail));
}
