namespace Spindrift.Engine;

/// <summary>Something that shows a text.</summary>
public interface IText
{
    string Text { get; set; }
}
