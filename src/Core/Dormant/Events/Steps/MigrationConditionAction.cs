namespace Spindrift.Dormant;

/// <summary>A step that updates a file from an older version. Subclasses change the data when the step is applied.</summary>
public class MigrationConditionAction(
    int minFileVersion, int maxFileVersion, string fileName, int newFileVersion,
    bool updateFileVersion = true, bool saveFileVersion = false)
    : ConditionAction
{
    readonly FileMigration _migration = new(minFileVersion, maxFileVersion, fileName, newFileVersion, updateFileVersion, saveFileVersion);

    /// <summary>The name of the new file while the old one still exists.</summary>
    protected string TempFileName => FileMigration.TempNameOf(fileName);

    public override bool CheckCondition() => _migration.IsDue();

    public override bool StartAction()
    {
        var isApplied = ApplyMigration();
        OnActionComplete(isApplied ? ActionStatus.Success : ActionStatus.Fail);
        return isApplied;
    }

    protected virtual bool ApplyMigration() => _migration.Apply();

    protected static void RemoveFile(string file) => FileMigration.Remove(file);
}

/// <summary>
/// A component of the scene that updates a file from an older version. Before it begins, it checks again whether the file needs it.
/// </summary>
public class MBMigrationConditionAction : MBConditionAction
{
    public int _minFileVersion, _maxFileVersion, _newFileVersion;
    public string _fileName = "";
    public bool _updateFileVersion = true, _saveFileVersion;

    FileMigration? _migration;

    protected string TempFileName => FileMigration.TempNameOf(_fileName);

    FileMigration Migration =>
        _migration ??= new(_minFileVersion, _maxFileVersion, _fileName, _newFileVersion, _updateFileVersion, _saveFileVersion);

    public override bool CheckCondition() => Migration.IsDue();

    public override bool StartAction()
    {
        var isApplied = CheckCondition() && ApplyMigration();
        OnActionComplete(isApplied ? ActionStatus.Success : ActionStatus.Fail);
        return isApplied;
    }

    protected virtual bool ApplyMigration() => Migration.Apply();

    protected static void RemoveFile(string file) => FileMigration.Remove(file);
}
