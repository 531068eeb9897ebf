using Spindrift.Desktop;

namespace Spindrift.Tests;

public sealed class MachineTests : IDisposable
{
    readonly DataFolder _data = DataFolder.Temporary();

    string Folder => _data.Path;

    public void Dispose() => _data.Dispose();

    [Fact]
    public void A_write_that_fails_leaves_the_old_file_whole()
    {
        var storage = new FileStorage(Path.Combine(Folder, "data"));
        Assert.Null(storage.Read("a.json"));
        storage.Write("a.json", "ёж 1");
        storage.Write("a.json", "ёж 2");
        var blocked = Directory.CreateDirectory(Path.Combine(Folder, "data", "a.json.new"));
        Assert.ThrowsAny<Exception>(() => storage.Write("a.json", "ёж 3"));
        Assert.Equal("ёж 2", storage.Read("a.json"));
        blocked.Delete();
        Assert.Equal(["a.json"], Directory.GetFiles(Path.Combine(Folder, "data")).Select(Path.GetFileName));
    }

    [Fact]
    public void Preferences_outlive_broken_files_and_keep_them()
    {
        var devices = new Devices { Storage = new FileStorage(Folder) };
        for (var launch = 0; launch < 2; launch++)
        {
            File.WriteAllBytes(Path.Combine(Folder, Preferences.FileName), [(byte)'{', 0xFF, (byte)launch]);
            using (var game = TestGame.Start(devices))
            {
                game.Expect("preferences.json is damaged");
                Preferences.Set("launch", launch);
            }
            using (TestGame.Start(devices)) Assert.Equal(launch, Preferences.GetInt("launch", -1));
        }
        Assert.Equal([0, 1], Directory.GetFiles(Folder, "*.broken*").Select(f => (int)File.ReadAllBytes(f)[2]).Order());
    }

    [Fact]
    public void One_copy_of_the_game_has_the_folder_at_a_time()
    {
        Assert.True(DataFolder.TryOpen("Game", Folder, out var first, out _));
        File.WriteAllText(Path.Combine(first.Path, "a.json"), "kept");
        Assert.False(DataFolder.TryOpen("Game", Folder, out _, out var fault));
        Assert.Equal("Game is running already", fault);
        first.Dispose();
        Assert.True(DataFolder.TryOpen("Game", Folder, out var second, out _));
        using (second) Assert.Equal("kept", File.ReadAllText(Path.Combine(second.Path, "a.json")));
    }

    [Fact]
    public void The_folder_belongs_to_its_owner_alone_even_if_it_did_not_before()
    {
        if (OperatingSystem.IsWindows()) return;
        Directory.CreateDirectory(Path.Combine(Folder, "Old"), (UnixFileMode)0b111_101_101);
        foreach (var program in (string[])["Old", "New"])
        {
            Assert.True(DataFolder.TryOpen(program, Folder, out var data, out _));
            using (data) Assert.Equal((UnixFileMode)0b111_000_000, File.GetUnixFileMode(data.Path));
        }
    }

    [Fact]
    public void A_folder_that_cannot_be_made_is_told_in_a_line()
    {
        var home = Path.Combine(Folder, "a file");
        File.WriteAllText(home, "");
        Assert.False(DataFolder.TryOpen("Game", home, out _, out var fault));
        Assert.StartsWith($"Game cannot keep its files in {home}: ", fault, StringComparison.Ordinal);
    }

    [Fact]
    public void A_machine_knows_itself_and_opens_no_programs()
    {
        var machine = new DesktopMachine(Folder);
        Assert.All(
            [machine.SystemMemoryMB, machine.GraphicsMemoryMB, machine.ProcessorMHz, machine.ProcessorCount],
            n => Assert.InRange(n, 1, 1 << 30));
        Assert.True(machine.FreeDiskBytes > 0);
        Assert.Equal(2, machine.Language.Length);

        using var game = TestGame.Start();
        string[] refused = ["file:///bin/true", "/bin/true", "calc.exe", "javascript:alert(1)", ""];
        foreach (var address in refused) machine.OpenAddress(address);
        Assert.Equal(refused.Length, game.Log.Count);
    }
}
