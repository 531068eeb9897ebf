namespace Spindrift.Core;

/// <summary>The store's own dialog for a review. Both calls answer on the main thread with an error code, 0 for none.</summary>
public interface IStoreReview
{
    /// <summary>Asks for a ticket, which is good for one dialog. There is none after an error.</summary>
    void Request(Action<int, object?> done);

    /// <summary>Answers when the dialog has gone.</summary>
    void Launch(object ticket, Action<int> done);
}
