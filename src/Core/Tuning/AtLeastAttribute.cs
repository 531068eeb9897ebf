using System.Collections;
using System.Globalization;

namespace Spindrift.Core;

/// <summary>The smallest valid number for a field of a <see cref="TuningFile"/>, or for each item of a list.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AtLeastAttribute(double value) : Attribute
{
    public double Value => value;

    internal bool Allows(object number) =>
        number is IEnumerable list ? list.Cast<object>().All(Allows) : Convert.ToDouble(number, CultureInfo.InvariantCulture) >= value;
}

/// <summary>Marks a field for which the <see cref="TuningFile"/> only contains what differs from the code.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OverridesAttribute : Attribute;
