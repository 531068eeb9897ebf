namespace Spindrift.Engine;

/// <summary>Whatever shows a text.</summary>
public interface IText
{
    string Text { get; set; }
}
