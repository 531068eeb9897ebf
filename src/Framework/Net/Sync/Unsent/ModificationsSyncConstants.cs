namespace Spindrift.Framework;

/// <summary>Names used by the log, its storage and the server.</summary>
public static class ModificationsSyncConstants
{
    public const string KEY_DEVICE_ID = "device_id", KEY_MOD_ID = "id", KEY_MODEL_NAME = "model_name", KEY_MODEL_TYPE = "model_type";
    public const string KEY_FIELD_NAME = "field_name", KEY_FIELD_VALUE = "field_value", KEY_FIELD_DELTA = "field_delta";
    public const string KEY_APPLY_TIME = "apply_time", KEY_IS_STRING = "is_string";
    public const string KEY_MODIFICATIONS = "modifications", KEY_LAST_MODIFICATION = "last_modification";
    public const string JSON_NULL_VALUE = "", UNKNOWN_MODEL_TYPE = "unkown_model_type";
    public const string SHORT_URL = "/mobile/modifications", DATABASE_NAME = "unsynced.sqlite";

    /// <summary>Keys of preferences.</summary>
    public const string LATEST_APPLIED_MODS = "latestAppliedMods", NEXT_MODIFICATION_ID_KEY = "nextModificationKey";

    /// <summary>Default seconds between two batches: normally, and when sending is slowed down.</summary>
    public const float TIMED_SYNC_INTERVAL = 30, TIMED_DISABLED_SYNC_INTERVAL = 600;
}
