namespace Spindrift.Dormant;

/// <summary>Links keep no file, so none is ever due.</summary>
public sealed class DeepLinkMigrations(
    int minFileVersion, int maxFileVersion, string fileName, int newFileVersion,
    bool updateFileVersion = true, bool saveFileVersion = false)
    : MigrationConditionAction(minFileVersion, maxFileVersion, fileName, newFileVersion, updateFileVersion, saveFileVersion)
{
    public override bool CheckCondition() => false;

    protected override bool ApplyMigration() => true;
}
