/*
 * Holds the content variant a player gets: four group numbers, an adaptivity version, a level
 * count and optional boost levels. Both JSON readers hand Read a function that builds the keys,
 * and Read fills the gaps; ToJson writes the form that FromJsonLowCase reads back with an empty
 * prefix. Parameters reads and writes through one walk over its fields, so both directions share
 * the same keys. GetDefaultFocusGroup takes the numbers from the build settings, for a profile
 * that has no group stored.
 */
namespace Spindrift.Framework;

/// <summary>The content for a test group. Two are equal if their numbers are, whatever their <see cref="parameters"/>.</summary>
public sealed record FocusGroupInfo
{
    public int levelsFocusGroup = 1, productsFocusGroup = 1, questsFocusGroup = 1, questStarsFocusGroup = 1;

    public int adaptivityVersion = 1;

    /// <summary>
    /// Stored under the key "lastLevel", not under the field's name.
    /// </summary>
    public int levelsAvailable = CustomBuildSettings.Instance.defaultLevelsAvailable;

    public Parameters? parameters;

    public FocusGroupInfo() { }

    /// <summary>
    /// Gives all four groups the same number, while the version stays 1 and the level count stays
    /// the build's. The parameters are present with each level NotSet, whereas Read leaves them
    /// null if the JSON has none.
    /// </summary>
    public FocusGroupInfo(int id)
    {
        levelsFocusGroup = productsFocusGroup = questsFocusGroup = questStarsFocusGroup = id;
        parameters = new Parameters();
    }

    /// <summary>
    /// Reads the server's format, in which each key is the prefix and a capitalised name. A missing group becomes the given one.
    /// </summary>
    public static FocusGroupInfo FromJson(JSONNode json, int selfId, string prefix) =>
        Read(name => json.Member(prefix + char.ToUpperInvariant(name[0]) + name[1..]), selfId);

    /// <summary>
    /// Keeps the names as they are: with the prefix "my", "lastLevel" is looked up as "mylastLevel"
    /// here, but as "myLastLevel" by FromJson.
    /// </summary>
    public static FocusGroupInfo FromJsonLowCase(JSONNode json, int selfId, string prefix) =>
        Read(name => json.Member(prefix + name), selfId);

    public JSONClass ToJson()
    {
        var json = new JSONClass
        {
            ["levelsFocusGroup"] = new JSONData(levelsFocusGroup),
            ["productsFocusGroup"] = new JSONData(productsFocusGroup),
            ["questsFocusGroup"] = new JSONData(questsFocusGroup),
            ["questStarsFocusGroup"] = new JSONData(questStarsFocusGroup),
            ["adaptivityVersion"] = new JSONData(adaptivityVersion),
            ["lastLevel"] = new JSONData(levelsAvailable),
        };
        // Left out when null, so that reading gives null again.
        if (parameters != null) json["parameters"] = parameters.ToJson();
        return json;
    }

    public bool Equals(FocusGroupInfo? other) => other?.Numbers == Numbers;

    /// <summary>
    /// Covers the same six numbers as Equals, so equal records share a hash. The factors make the
    /// position count: levels 1 and products 2 contribute 2 ^ 6 = 4, but swapped 4 ^ 3 = 7.
    /// </summary>
    public override int GetHashCode() => levelsFocusGroup * 2 ^ productsFocusGroup * 3 ^ questsFocusGroup * 5 ^ questStarsFocusGroup * 7
        ^ adaptivityVersion * 13 ^ levelsAvailable * 11;

    (int, int, int, int, int, int) Numbers =>
        (levelsFocusGroup, productsFocusGroup, questsFocusGroup, questStarsFocusGroup, adaptivityVersion, levelsAvailable);

    /// <summary>
    /// The fallback id replaces only missing groups; a missing level count comes from the build,
    /// and a missing version is 1. The prefix applies to "parameters" itself, but not to the keys
    /// inside it.
    /// </summary>
    static FocusGroupInfo Read(Func<string, JSONNode?> member, int selfId) => new()
    {
        levelsFocusGroup = member("levelsFocusGroup")?.AsInt ?? selfId,
        productsFocusGroup = member("productsFocusGroup")?.AsInt ?? selfId,
        questsFocusGroup = member("questsFocusGroup")?.AsInt ?? selfId,
        questStarsFocusGroup = member("questStarsFocusGroup")?.AsInt ?? selfId,
        levelsAvailable = member("lastLevel")?.AsInt ?? CustomBuildSettings.Instance.defaultLevelsAvailable,
        adaptivityVersion = member("adaptivityVersion")?.AsInt ?? 1,
        parameters = member("parameters") is { } given ? Parameters.FromJson(given) : null,
    };

    /// <summary>The levels at which boosts are unlocked.</summary>
    public sealed class Parameters
    {
        public const int NotSet = -1;

        public int boostHammerUnlock = NotSet, hornUnlock = NotSet, amuletMovesUnlock = NotSet, amuletBombUnlock = NotSet,
            boostSwapElementsUnlock = NotSet, boostCrossUnlock = NotSet, boostMixer = NotSet, boostHalfGridDamager = NotSet,
            boostMuchosDamagos = NotSet;

        public static Parameters FromJson(JSONNode json)
        {
            var read = new Parameters();
            // Ignores the current level, since a missing key has to give NotSet.
            read.Visit((key, _) => json.Member(key)?.AsInt ?? NotSet);
            return read;
        }

        public JSONClass ToJson()
        {
            var json = new JSONClass();
            // Visit stores whatever the function returns, so this one must return the level it has
            // just written; otherwise writing would change the record.
            Visit((key, level) => (json[key] = new JSONData(level)).AsInt);
            return json;
        }

        /// <summary>Calls the function for each level with its key, and stores the result.</summary>
        void Visit(Func<string, int, int> visit)
        {
            boostHammerUnlock = visit("boostHammerUnlock", boostHammerUnlock);
            hornUnlock = visit("hornUnlock", hornUnlock);
            amuletMovesUnlock = visit("amuletMovesUnlock", amuletMovesUnlock);
            amuletBombUnlock = visit("amuletBombUnlock", amuletBombUnlock);
            // This key and the next lack the "Unlock" of their fields. Changing them would make
            // levels in existing JSON read as NotSet.
            boostCrossUnlock = visit("boostCross", boostCrossUnlock);
            boostSwapElementsUnlock = visit("boostSwapElements", boostSwapElementsUnlock);
            boostMixer = visit("boostMixer", boostMixer);
            boostHalfGridDamager = visit("boostHalfGridDamager", boostHalfGridDamager);
            boostMuchosDamagos = visit("boostMuchosDamagos", boostMuchosDamagos);
        }
    }
}

public static class CustomBuildSettingsExtension
{
    /// <summary>The group of players whom the server has not assigned to another one.</summary>
    public static FocusGroupInfo GetDefaultFocusGroup(this CustomBuildSettings cbs) => new()
    {
        levelsFocusGroup = cbs.defaultLevelsFocusGroupId,
        productsFocusGroup = CustomBuildSettings.defaultProductsFocusGroupId,
        questsFocusGroup = cbs.defaultQuestsFocusGroupId,
        questStarsFocusGroup = cbs.defaultQuestStarsFocusGroupId,
        levelsAvailable = cbs.defaultLevelsAvailable,
    };
}
