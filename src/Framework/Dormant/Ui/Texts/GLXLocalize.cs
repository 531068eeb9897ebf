namespace Spindrift.Dormant;

/// <summary>There is one kind of label here, so this is <see cref="UILocalize"/>. Layouts write it as <c>.Key(key)</c>.</summary>
public sealed class GLXLocalize : UILocalize;
