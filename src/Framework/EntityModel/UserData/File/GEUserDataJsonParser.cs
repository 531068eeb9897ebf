namespace Spindrift.Framework;

/// <summary>Finds the section of the player's file for each class of player data.</summary>
public sealed class GEUserDataJsonParser
{
    readonly Dictionary<Type, string> _keyForType = [];
    readonly GEUserDataThinJsonStrategy _strategy = new();

    public GEUserDataJsonParser(Type[] types, string[] jsonKeys)
    {
        for (var i = 0; i < types.Length; i++) _keyForType[types[i]] = jsonKeys[i];
    }

    /// <summary>
    /// Parses the file. Null unless it is complete JSON with some of the sections, containing records. Safe on any thread.
    /// </summary>
    public JSONClass? Parse(string text)
    {
        if (StrictJson.ReadObject(text) is not { } document) return null;
        var found = _keyForType.Values.Where(document.ContainsKey).Select(key => document[key]).ToList();
        return found.Count > 0 && found.TrueForAll(section => section is JSONClass && section.Childs.All(record => record is JSONClass))
            ? document
            : null;
    }

    public string SectionOf(GEUserData data) => _keyForType[data.GetType()];

    public void AddMissingSections(JSONClass document)
    {
        foreach (var key in _keyForType.Values)
            if (!document.ContainsKey(key)) document[key] = new JSONClass();
    }

    /// <summary>Fills the player data of the models in the request, which lists them by the class of that data.</summary>
    public ModelsByType? DeserializeModels(JSONClass document, TypesAndFilters request)
    {
        try
        {
            var filled = new ModelsByType();
            foreach (var (type, models) in request) filled[type] = _strategy.LoadModels(type, document[_keyForType[type]], models);
            return filled;
        }
        catch (Exception e)
        {
            Log.Error("Failed to deserialize models: " + e.Message);
            return null;
        }
    }

    /// <summary>Writes records into the document. All others are kept.</summary>
    public void SerializeModels(JSONClass document, IEnumerable<GEUserData> changed)
    {
        foreach (var data in changed)
            _strategy.PrepareModels(data.GetType(), new[] { data }, document[SectionOf(data)], isDeletion: false);
    }
}
