namespace Spindrift.Core;

/// <summary>The store's own dialog for reviews. Callbacks come on the main thread with an error code, 0 for none.</summary>
public interface IStoreReview
{
    /// <summary>Requests a ticket, which is valid for one dialog. After an error there is none.</summary>
    void Request(Action<int, object?> done);

    /// <summary>Shows the dialog. The callback comes when it has closed.</summary>
    void Launch(object ticket, Action<int> done);
}
