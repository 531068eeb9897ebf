using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

// Joins JSON objects into documents. Its argument is a list with a line for each part: the document, a bar, the part.
// Objects of the same name become one; any other name that stands in two parts is an error. Comments are allowed, and left out.
var reading = new JsonDocumentOptions
{
    CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, AllowDuplicateProperties = false,
};
var writing = new JsonSerializerOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
var laidOut = new JsonSerializerOptions(writing) { WriteIndented = true };

foreach (var parts in File.ReadLines(args[0]).Select(line => line.Split('|')).GroupBy(line => line[0], line => line[1]))
{
    var document = new JsonObject();
    foreach (var part in parts.Order(StringComparer.Ordinal))
    {
        try
        {
            var read = JsonNode.Parse(File.ReadAllText(part), documentOptions: reading);
            Join(document, read as JsonObject ?? throw new JsonException("It holds no object."));
        }
        catch (JsonException e)
        {
            Console.Error.WriteLine($"{part}({e.LineNumber + 1 ?? 1}): error JOIN: {e.Message}");
            return 1;
        }
    }
    Directory.CreateDirectory(Path.GetDirectoryName(parts.Key)!);
    var isForServer = Path.GetFileName(Path.GetDirectoryName(parts.Key)) == "server";      // the folder where people edit the documents
    File.WriteAllText(parts.Key, document.ToJsonString(isForServer ? laidOut : writing));
}
return 0;

static void Join(JsonObject whole, JsonObject part)
{
    foreach (var (name, member) in part)
    {
        if (!whole.TryGetPropertyValue(name, out var known)) whole[name] = member?.DeepClone();
        else if (known is JsonObject into && member is JsonObject more) Join(into, more);
        else throw new JsonException($"\"{name}\" in {part.GetPath()} stands in another file too.");
    }
}
