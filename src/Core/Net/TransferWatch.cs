using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Looks after the transfers that are under way, and ends them with the game. It rests while there are none.</summary>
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
        // Those that a callback adds come behind the count, and so into the next frame.
        for (int i = 0, left = _transfers.Count; left > 0; left--)
        {
            if (_transfers[i].Look()) _transfers.RemoveAt(i);
            else i++;
        }
        Enabled = _transfers.Count > 0;
    }

    protected override void Destroyed() => _transfers.ForEach(static transfer => transfer.Abort());
}
