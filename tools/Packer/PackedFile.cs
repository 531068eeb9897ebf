namespace Spindrift.Tools;

/// <param name="Name">Its path in the archive, with slashes.</param>
/// <param name="IsProgram">Whether Linux and macOS may run the file.</param>
/// <param name="Target">The path of another file, from its own folder, that this one only leads to.</param>
readonly record struct PackedFile(string Name, byte[] Content, bool IsProgram = false, string? Target = null);
