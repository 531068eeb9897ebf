using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>A step that brings a file of an older version up to date. Subclasses change the data when it is applied.</summary>
public class MigrationConditionAction(
    int minFileVersion, int maxFileVersion, string fileName, int newFileVersion,
    bool updateFileVersion = true, bool saveFileVersion = false)
    : ConditionAction
{
    readonly FileMigration _migration = new(minFileVersion, maxFileVersion, fileName, newFileVersion, updateFileVersion, saveFileVersion);

    /// <summary>A name for the new file while the old one is still there.</summary>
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

/// <summary>The same as a component. It looks again whether the file needs it before it begins.</summary>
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
