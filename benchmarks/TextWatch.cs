using Spindrift.Engine;

namespace Spindrift.Bench;

/// <summary>Tells of changed texts: a new one has to be made, so the frames in which one comes are no measure of the others.</summary>
sealed class TextWatch
{
    readonly List<Label> _labels;
    readonly List<string> _texts;

    /// <param name="inactive">Also those that are hidden now.</param>
    internal TextWatch(SceneObject root, bool inactive = false)
    {
        _labels = root.AllBelow<Label>(inactive);
        _texts = _labels.ConvertAll(static label => label.Text);
    }

    /// <summary>Since the last look.</summary>
    internal bool HasNews()
    {
        var hasNews = false;
        for (var i = 0; i < _labels.Count; i++) (hasNews, _texts[i]) = (hasNews || _texts[i] != _labels[i].Text, _labels[i].Text);
        return hasNews;
    }
}
