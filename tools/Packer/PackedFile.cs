namespace Spindrift.Tools;

/// <param name="Name">Its path in the archive, with slashes.</param>
/// <param name="IsProgram">Whether Linux and macOS let it be started.</param>
readonly record struct PackedFile(string Name, byte[] Content, bool IsProgram = false);
