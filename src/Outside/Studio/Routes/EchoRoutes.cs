/*
 * Returns each received piece before reading the next, so a message longer than the buffer goes
 * back in several pieces with its end mark preserved.
 */
using System.Net.WebSockets;

namespace Spindrift.Outside;

/// <summary>A web socket that sends back every message.</summary>
static class EchoRoutes
{
    internal static void AddTo(Routes routes) => routes.AddSocket("/echo", static async (socket, stop) =>
    {
        Memory<byte> buffer = new byte[4096];
        while (await socket.ReceiveAsync(buffer, stop) is { MessageType: not WebSocketMessageType.Close } piece)
            await socket.SendAsync(buffer[..piece.Count], piece.MessageType, piece.EndOfMessage, stop);
        // Answers the client's close message.
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, stop);
    });
}
