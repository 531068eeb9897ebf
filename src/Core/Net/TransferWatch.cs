using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Checks the running transfers in each frame, and ends them with the game. It is disabled while there are none.</summary>
sealed class TransferWatch : Component
{
    sealed class State
    {
        public TransferWatch? Watch;
    }

    readonly List<WebTransfer> _transfers = [];

    internal static int Count => Game.Shared<State>().Watch?._transfers.Count ?? 0;

    internal static void Add(WebTransfer transfer)
    {
        if (Game.Current.IsQuitting)
        {
            transfer.Abort();
            return;
        }
        var state = Game.Shared<State>();
        if (state.Watch is null) CoroutineRunner.ImmortalInstance!.Object.Add(state.Watch = new TransferWatch());
        state.Watch._transfers.Add(transfer);
        state.Watch.Enabled = true;
    }

    protected override void Update()
    {
        // Transfers added by a callback are behind the count, and so are checked in the next frame.
        for (int i = 0, left = _transfers.Count; left > 0; left--)
        {
            if (_transfers[i].Look()) _transfers.RemoveAt(i);
            else i++;
        }
        Enabled = _transfers.Count > 0;
    }

    protected override void Destroyed() => _transfers.ForEach(static transfer => transfer.Abort());
}
