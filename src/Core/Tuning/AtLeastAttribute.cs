using System.Collections;
using System.Globalization;

namespace Spindrift.Core;

/// <summary>The smallest number that makes sense for a field of a <see cref="TuningFile"/>, or for each of its list.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AtLeastAttribute(double value) : Attribute
{
    public double Value => value;

    internal bool Allows(object number) =>
        number is IEnumerable list ? list.Cast<object>().All(Allows) : Convert.ToDouble(number, CultureInfo.InvariantCulture) >= value;
}

/// <summary>The <see cref="TuningFile"/> names only what differs from the code.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OverridesAttribute : Attribute;
