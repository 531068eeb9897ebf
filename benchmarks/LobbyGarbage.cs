namespace Spindrift.Bench;

/// <summary>Bytes that the mean frame of the lobby allocates, of those in which no text on the screen changes.</summary>
sealed class LobbyGarbage() : Figure("lobby.garbage", "bytes")
{
    const int Frames = 1200;

    VeteranLobby? _lobby;

    protected override double Round()
    {
        _lobby ??= new VeteranLobby();
        var texts = new TextWatch(_lobby.Game.Root);
        var (bytes, quiet) = (0L, 0);
        for (var i = 0; i < Frames; i++)
        {
            var made = _lobby.WeighFrame();
            if (!texts.HasNews()) (bytes, quiet) = (bytes + made, quiet + 1);
        }
        return quiet > Frames / 2 ? (double)bytes / quiet : throw new InvalidOperationException("the lobby never came to rest");
    }
}
