namespace Spindrift.Engine;

/// <summary>Something with one colour that code may change or fade.</summary>
public interface IColored
{
    Color Color { get; set; }
}
