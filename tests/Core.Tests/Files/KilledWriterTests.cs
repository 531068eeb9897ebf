/*
 * Kills processes in the middle of writing and checks that each file still holds one complete
 * text, either the old or the new.
 */
namespace Spindrift.Tests;

public sealed class KilledWriterTests
{
    [Fact]
    public async Task A_process_killed_while_it_writes_leaves_the_old_file_or_the_new_one_whole()
    {
        const int Kills = 25, FilesEach = 8, AtOnce = 8;
        using var machine = new PlainMachine();
        var folder = machine.WritableFolder;
        await Parallel.ForAsync(0, Kills, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, async (kill, stop) =>
        {
            string[] paths = [.. Enumerable.Range(0, FilesEach).Select(file => Path.Combine(folder, $"{kill}.{file}"))];
            foreach (var path in paths) File.WriteAllText(path, "a");
            using var writer = WritingProcess.Start(paths);
            // The line arrives once all writing threads have been started. The random wait of 0 to
            // 9 milliseconds then moves the kill to different points of a write.
            await writer.StandardOutput.ReadLineAsync(stop);
            await Task.Delay(Random.Shared.Next(10), stop);
            writer.Kill();
            await writer.WaitForExitAsync(stop);
            Assert.All(paths, path => Assert.True(WritingProcess.IsWhole(File.ReadAllText(path)), $"{path} is damaged"));
        });
    }
}
