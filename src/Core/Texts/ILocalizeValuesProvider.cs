namespace Spindrift.Core;

/// <summary>The values for the gaps {0}, {1} and so on of a text.</summary>
public interface ILocalizeValuesProvider : IProviderOf<object[]>;
