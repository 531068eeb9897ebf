namespace Spindrift.Dormant;

/// <summary>Another name for <see cref="UILocalize"/>, as there is only one kind of label. Layouts use <c>.Key(key)</c>.</summary>
public sealed class GLXLocalize : UILocalize;
