/*
 * Tests the reader that fills an object's fields from a JSON file and logs what is wrong with it.
 * The values set in the code are the defaults: a faulty or missing entry keeps them and is named
 * by its path, such as "part.steps". A file that cannot be read as an object leaves the whole
 * target untouched. The sample classes at the end have one field of each kind.
 */
using Spindrift.Core;

namespace Spindrift.Tests;

public sealed class TuningFileTests
{
    [Fact]
    public void A_whole_file_fills_every_kind_of_field()
    {
        using var game = TestGame.Start();
        var tuning = new Tuning();
        // The comment and the trailing commas are not strict JSON but have to be accepted without
        // a word in the log.
        TuningFile.Read("test.json", """
            {
              "count": 7, "speed": 2.5, "name": "seven", "on": true, "kind": "Trail",     // a comment
              "costs": [1, 2.5, 4], "range": [1, 3], "curve": [[0, 1], [2, 5]],
              "part": { "steps": 4 }, "parts": [{ "steps": 1 }, { "steps": 2 }], "changes": { "steps": 9 },
              "named": { "first": { "steps": 6 } },
            }
            """, tuning);
        Assert.Empty(game.Log);
        Assert.Equal((7, 2.5f, "seven", true, Kind.Trail), (tuning.count, tuning.speed, tuning.name, tuning.on, tuning.kind));
        Assert.Equal([1, 2.5f, 4], tuning.costs);
        Assert.Equal(new FloatRange(1, 3), tuning.range);
        // The curve runs from 1 at 0 to 5 at 2, so halfway it is 3.
        Assert.Equal(3, tuning.curve.At(1), 3);
        Assert.Equal((4, 2, 9), (tuning.part.steps, tuning.parts[1].steps, tuning.changes.steps));
        // The file leaves out changes.length, which keeps its 5 without a fault, because the field
        // is marked with Overrides.
        Assert.Equal((5, 6), (tuning.changes.length, tuning.named["first"].steps));
    }

    /// <summary>
    /// Each case pairs one entry with the fault it has to cause, including the default named in the
    /// message. The last case is an empty object.
    /// </summary>
    [Theory]
    [InlineData("\"count\": 1.5", "count should be a whole number, not 1.5; 3 is used")]
    [InlineData("\"count\": -1", "count should be at least 0; 3 is used")]
    [InlineData("\"kind\": \"Fish\"", "kind should be one of Ball, Trail, not \"Fish\"; Ball is used")]
    [InlineData("\"costs\": [1, \"two\"]", "costs should be a number, not \"two\"; the one in the code is used")]
    [InlineData("\"range\": [1]", "range should be [from, to], not [1]; the one in the code is used")]
    [InlineData("\"part\": { \"steps\": null }", "part.steps should be a whole number, not null; 2 is used")]
    [InlineData("\"part\": {}", "part.steps is missing; 2 is used")]
    [InlineData("\"changes\": { \"stepps\": 1 }", "changes.stepps is unknown")]
    [InlineData("\"named\": {}", "named.first is missing; the numbers in the code are used")]
    [InlineData("\"named\": { \"last\": {} }", "named.last is unknown")]
    [InlineData("", "count is missing; 3 is used")]
    public void What_is_wrong_or_missing_is_named_and_keeps_its_default(string entry, string fault)
    {
        using var game = TestGame.Start();
        game.Expect("test.json: ");
        var tuning = new Tuning();
        TuningFile.Read("test.json", "{" + entry + "}", tuning);
        // Looks for the fault among others, as the fields that the entry does not mention are
        // reported missing too.
        Assert.Contains(game.Log, line => line.Text == "test.json: " + fault);
        Assert.Equal((3, Kind.Ball, 2), (tuning.count, tuning.kind, tuning.part.steps));
    }

    /// <summary>
    /// Text that breaks off, an array instead of an object, and nothing at all.
    /// </summary>
    [Theory]
    [InlineData("{ \"count\": ")]
    [InlineData("[]")]
    [InlineData("")]
    public void A_broken_file_leaves_everything_as_it_was(string json)
    {
        using var game = TestGame.Start();
        game.Expect("test.json");
        var tuning = new Tuning();
        TuningFile.Read("test.json", json, tuning);
        // One line for the whole file, not one for each field.
        Assert.Contains("test.json", Assert.Single(game.Log).Text);
        Assert.Equal(3, tuning.count);
    }

    public enum Kind
    {
        Ball,
        Trail,
    }

    public sealed class Tuning
    {
        /// <summary>
        /// The lowest value allowed is 0 itself, so -1 is refused and 3 is kept.
        /// </summary>
        [AtLeast(0)] public int count = 3;
        public float speed = 1;
        public string name = "";
        public bool on;
        public Kind kind;
        public float[] costs = [1];
        public FloatRange range = (0, 1);
        public Curve curve = Curve.Constant(1);
        public Part part = new();
        public List<Part> parts = [];
        /// <summary>
        /// Holds changes only, so fields left out are fine, while unknown ones are still reported.
        /// In part, without the attribute, a missing field is a fault.
        /// </summary>
        [Overrides] public Changes changes = new();
        /// <summary>
        /// The keys set here are the ones the file has to name: without "first" it is reported
        /// missing, and any other is unknown.
        /// </summary>
        public Dictionary<string, Part> named = new() { ["first"] = new() };
    }

    public sealed class Part
    {
        public int steps = 2;
    }

    public sealed class Changes
    {
        public int steps = 2, length = 5;
    }
}
