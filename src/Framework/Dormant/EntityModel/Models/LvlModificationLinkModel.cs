/*
 * Holds two ids, stored as "level_id" and "modification_id", in a shared base. The two subclasses
 * add no members: they only make start links and win links distinct model types.
 */
namespace Spindrift.Dormant;

/// <summary>Links a modification to a level by their ids.</summary>
public abstract class LvlModificationLinkModel(int id, string name) : GEModel(id, name)
{
    [ModelField("level_id")]
    public int Lvl { get; set; }

    [ModelField("modification_id")]
    public int Modification { get; set; }

    public override bool HasIdField() => false;

    public override bool HasNameField() => false;
}

public sealed class StartLvlModificationLinkModel(int id, string name) : LvlModificationLinkModel(id, name);

public sealed class WinLvlModificationLinkModel(int id, string name) : LvlModificationLinkModel(id, name);
