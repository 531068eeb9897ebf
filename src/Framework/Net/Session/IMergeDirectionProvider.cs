namespace Spindrift.Framework;

public enum MergeDirection
{
    NoMerge = 0,
    UseDevice = 1,
    UseServer = 2,
}

/// <summary>Decides which progress to keep if both the device and the server have one. It may answer at once or later.</summary>
public interface IMergeDirectionProvider
{
    void GetDirection(JSONNode answer, Action<MergeDirection> callback);
}

/// <summary>Keeps the server's progress only if it is known to be further.</summary>
public sealed class MergeDirectionProviderByRank : IMergeDirectionProvider
{
    const string Device = "deviceUserRank", Server = "serverUserRank";

    public void GetDirection(JSONNode answer, Action<MergeDirection> callback) =>
        callback(!JSON.IsNull(answer, Device) && !JSON.IsNull(answer, Server) && answer[Device].AsInt < answer[Server].AsInt
            ? MergeDirection.UseServer
            : MergeDirection.UseDevice);
}
