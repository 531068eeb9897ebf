/*
 * Checks that generated levels survive being saved and loaded, and that trouble with a file never
 * reaches the caller as an exception. GeneratedLevelStorage writes through MemoryFiles, so a test
 * can look at the stored names, plant broken content or fill the disk. The running TestGame
 * collects the log, which tells a quiet miss from a reported one.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class GeneratedLevelStorageTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each one starts with no files.
    /// </summary>
    readonly MemoryFiles _files = new();

    [Fact]
    public void A_level_comes_back_as_it_was()
    {
        using var game = TestGame.Start();
        var rings = LevelRingsGenerator.Generate(new(), new(1000, 1000, 5, 1e6f));
        rings[0].isGate = rings[0].isClock = true;
        var storage = new GeneratedLevelStorage(_files);
        storage.Save(1, rings, 12.5f, 3);
        storage.Save(10, rings[..1], 1, 1);

        var saved = storage.TryLoad(1)!;

        Assert.Equal(["gl_1.json", "gl_10.json"], _files.Files.Keys.Order());
        Assert.Equal((12.5f, 3), (saved.GenerationDps, saved.GeneratorVersion));
        // The gate and clock marks are not kept in the file and come back false, so they are taken
        // off before comparing.
        rings[0].isGate = rings[0].isClock = false;
        // Reflection takes in a public field added to RingModel later, so forgetting to store it
        // fails here. Gradients are compared by mode and keys below instead.
        foreach (var field in typeof(RingModel).GetFields().Where(f => f.FieldType != typeof(Gradient)))
            Assert.Equal(rings.Select(field.GetValue), saved.Rings.Select(field.GetValue));
        Assert.Equal(rings.Select(r => r.lineColor.Mode), saved.Rings.Select(r => r.lineColor.Mode));
        Assert.Equal(rings.SelectMany(r => r.lineColor.ColorKeys), saved.Rings.SelectMany(r => r.lineColor.ColorKeys));

        storage.Delete(1);
        Assert.Null(storage.TryLoad(1));
        Assert.Empty(game.Log);
    }

    /// <summary>
    /// One bad ring rejects the whole file, even after a good one, as the row with two rings shows.
    /// Files without rings are set aside too, but without a warning.
    /// </summary>
    [Theory]
    [InlineData("not base64!", true)]
    [InlineData("bm90IHNjcmFtYmxlZA==", true)]
    [InlineData("{\"rings\":[{\"hp\":", true)]
    [InlineData("{\"rings\":[null]}", true)]
    [InlineData("{\"rings\":[{\"hp\":4,\"segments\":80,\"scale\":2},{\"hp\":4,\"segments\":9223372036854775807,\"scale\":2}]}", true)]
    [InlineData("{\"rings\":[{\"hp\":0,\"segments\":80,\"scale\":2}]}", true)]
    [InlineData("{\"rings\":[{\"hp\":4,\"segments\":80,\"scale\":2e9}]}", true)]
    [InlineData("{\"rings\":[{\"hp\":4,\"segments\":80,\"scale\":2,\"decreaseSpeed\":-1e30}]}", true)]
    [InlineData("{\"rings\":[{\"hp\":4,\"segments\":80,\"scale\":2,\"rotateSpeed\":NaN}]}", true)]
    [InlineData("{\"generationDps\":5}", false)]
    [InlineData("{\"rings\":[]}", false)]
    public void What_cannot_be_read_counts_as_missing(string content, bool warns)
    {
        using var game = TestGame.Start();
        // Text that does not start with a brace goes in as it is, to test the decoding rather than
        // the JSON.
        _files.Files["gl_7.json"] = content.StartsWith('{') ? GeneratedLevelStorage.Encrypt(content) : content;

        // The first launch renames the file, so the second finds nothing and must neither warn
        // again nor make another broken copy.
        for (var launch = 0; launch < 2; launch++) Assert.Null(new GeneratedLevelStorage(_files).TryLoad(7));

        Assert.Equal(["gl_7.json.broken1"], _files.Files.Keys);
        Assert.Equal(warns, game.Log.Count == 1);
        if (warns) Assert.StartsWith("GeneratedLevelStorage: failed to load saved level 7, will regenerate. ", game.Log[0].Text);
    }

    /// <summary>{"new":1,"rings":[{"hp":4e1,"segments":80.0,"scale":2}],"generationDps":7}, as players may have it.</summary>
    [Fact]
    public void An_old_file_can_be_read()
    {
        using var game = TestGame.Start();
        // Spelled out instead of made with Encrypt, so that a change of the encoding which would
        // lose existing files fails here. The unknown key is passed over, and missing fields get 0
        // or, for the colour, white.
        _files.Files["gl_3.json"] = "BVEeDBlGSFhKVgAAAAANUUoyFUYaGURORgxfS1wAFQ4DARwdFVZIUV5JTl9SGg0F"
            + "HgxETkAUM0tcFBUHCxYTHQ8bHC0eFFxJRxQ=";

        var saved = new GeneratedLevelStorage(_files).TryLoad(3)!;

        Assert.Equal((7f, 0), (saved.GenerationDps, saved.GeneratorVersion));
        Assert.Equal((40.0, 80, 2f, 0f), (saved.Rings[0].hp, saved.Rings[0].segments, saved.Rings[0].scale, saved.Rings[0].gapSize));
        Assert.Equal(Color.White, saved.Rings[0].lineColor.At(0.5f));
    }

    [Fact]
    public void A_full_disk_only_warns()
    {
        using var game = TestGame.Start();
        _files.IsFull = true;
        // Save must swallow the error, since the level can still be played without its file.
        new GeneratedLevelStorage(_files).Save(2, [new RingModel()], 1, 1);
        Assert.Equal("GeneratedLevelStorage: failed to save level 2. The disk is full", Assert.Single(game.Log).Text);
    }
}
