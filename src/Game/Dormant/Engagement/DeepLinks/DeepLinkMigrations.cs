namespace Spindrift.Dormant;

/// <summary>Migrations of link data. None is ever needed, since links are not stored in a file.</summary>
public sealed class DeepLinkMigrations(
    int minFileVersion, int maxFileVersion, string fileName, int newFileVersion,
    bool updateFileVersion = true, bool saveFileVersion = false)
    : MigrationConditionAction(minFileVersion, maxFileVersion, fileName, newFileVersion, updateFileVersion, saveFileVersion)
{
    public override bool CheckCondition() => false;

    protected override bool ApplyMigration() => true;
}
