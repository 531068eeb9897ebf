namespace Spindrift.Tools;

/// <param name="Name">Its path in the archive, with slashes.</param>
/// <param name="IsProgram">Whether Linux and macOS may run the file.</param>
readonly record struct PackedFile(string Name, byte[] Content, bool IsProgram = false);
