/*
 * Checks how file providers bring a packed or published file into the device's writable storage,
 * and which version wins there. Each test packs or publishes its files first, then begins the
 * game, creates the provider and lets time play, because the copy is made only while the game
 * runs. The outcome is read from the provider's status, the copy itself and the version kept in
 * the preferences.
 */
using System.Text.Json.Nodes;
using Spindrift.Dormant;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class FileManagerTests : DocumentTest
{
    const FileUtils.FileContentType Text = FileUtils.FileContentType.textData;

    [Fact]
    public void Each_kind_of_provider_says_how_its_file_stands()
    {
        Pack("three", "file3.txt");
        Begin(isOnline: false);
        var files = new FileManagerCompositior().fileManager;
        var client = new Client(files, "file4.txt");
        // Asked while the file is still loading, so the client has to wait; it then uses the file
        // exactly once.
        client.DoSomething();
        Assert.Equal(FileStatus.Loading, files.GetCurrentFileStatus("file4.txt"));
        Play();
        Assert.Equal([2, 4], Enumerable.Range(1, 6).Where(i => files.GetCurrentFileStatus($"file{i}.txt") == FileStatus.Available));
        // file4.txt is a copy of the packed file3.txt, whereas file2.txt is available though
        // empty.
        Assert.Equal(("", "three"), (Device.Read("file2.txt"), Device.Read(files.GetFileOpArgs("file4.txt").sandBoxFileName)));
        Assert.Equal(1, client.Uses);
        // An unknown name gives arguments without a file name and does not throw.
        Assert.Null(files.GetFileOpArgs("nobody").fileName);
    }

    /// <summary>
    /// The copy and its version outlast each new Begin. The second turn packs other text under the
    /// same version 2, so "first" stays; version 3 brings "third".
    /// </summary>
    [Fact]
    public void A_copy_is_made_again_only_for_a_higher_version()
    {
        foreach (var (packaged, version, expected) in new[] { ("first", 2, "first"), ("second", 2, "first"), ("third", 3, "third") })
        {
            Pack(packaged, "packed.txt");
            Begin(isOnline: false);
            var provider = new BundleToSandboxFileProvider("packed.txt", "copy.txt", Text, version);
            Play();
            Assert.Equal((FileStatus.Available, expected), (provider.CurrentFileStatus, Device.Read("copy.txt")));
        }
    }

    /// <summary>
    /// The packed file counts as version 4, so 5 from the server replaces it, while 4 or no version
    /// does not. With nothing packed, version 1 is enough. A transfer that fails leaves the copy
    /// and its version as they were.
    /// </summary>
    [Theory]
    [InlineData(true, 5, null, "web", 5)]
    [InlineData(true, 4, null, "package", 4)]
    [InlineData(true, null, null, "package", 4)]
    [InlineData(true, 5, Fault.Cut, "package", 4)]
    [InlineData(false, 1, null, "web", 1)]
    [InlineData(false, 1, Fault.NotFound, null, -1)]
    public void Only_a_newer_file_that_arrives_whole_replaces_the_copy(
        bool isPacked, int? onServer, Fault? fault, string? expected, int version)
    {
        if (isPacked) Pack("package", "packed.txt");
        var metafile = new JsonObject { ["fileVersion"] = onServer, ["fileUrl"] = Publish("web", "news.txt") };
        Studio.Server.Routes.AddOpen("GET", "/copy.meta", _ => metafile);
        if (fault != null) Studio.Faults.Add("/news.txt", fault.Value);
        Begin(isOnline: true);
        new ServerFeature().Init();
        var provider = new WebFileProvider("packed.txt", "copy.txt", Text, bundleFileVersion: 4);
        Play(0.5f);
        // -1 is what the lookup gives when no version was ever stored.
        Assert.Equal((expected, version), (Device.Read("copy.txt"), Preferences.GetInt("copy.txt_current_version", -1)));
        Assert.Equal(expected is null ? FileStatus.NotAvailable : FileStatus.Available, provider.CurrentFileStatus);
    }

    /// <summary>
    /// Counts how often the file is really used, which may be later than the call to DoSomething.
    /// </summary>
    sealed class Client(IFileManager files, string name) : FileManagerClient(files, name)
    {
        public int Uses { get; private set; }

        protected override void DoSomethingWithFile() => Uses++;
    }
}
