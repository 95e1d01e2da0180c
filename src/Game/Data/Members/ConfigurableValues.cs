using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// The members of an object that are marked with <see cref="ConfigurableAttribute"/>, by their keys. The key of a member within
/// another one begins with the key of that: "Limits.Max", and not "Car.Limits.Max".
/// </summary>
/// <param name="name">How the log calls the object.</param>
public sealed class ConfigurableValues(string name, object owner)
{
    private readonly ILookup<string, ExposedValue> _members = Find(ExposedValue.MembersOf(owner), new(""))
        .ToLookup(static found => found.Key, static found => found.Member);

    public bool Has(string key) => _members.Contains(key);

    /// <summary>
    /// Sets the members with that key. A value of another kind changes nothing, and a number beyond the member's limits is logged.
    /// </summary>
    /// <returns>True if a member has another value now.</returns>
    public bool Set(string key, JsonNode value)
    {
        bool hasChanged = false;
        foreach (var member in _members[key])
        {
            string path = $"{name}.{member.Path}";
            object? read = member.Value;
            if (
                !ConfigReader.Configure(path, ref read, member.Type, value)
                || !IsWithinLimits(path, member, value, hasDecimals: read is float or double)
            )
                continue;
            // Objects and lists have changed in place. Only a copied value has to be put back.
            if (read is ValueType or string)
                member.Value = read;
            hasChanged = true;
        }
        return hasChanged;
    }

    /// <summary>True for everything that has no limits.</summary>
    /// <param name="hasDecimals">False: the member gets a whole number, and only that has to be within the limits.</param>
    private static bool IsWithinLimits(string path, ExposedValue member, JsonNode value, bool hasDecimals)
    {
        if (member.Mark is not ConfigurableAttribute mark || !value.TryGetDoubleValue(out double number))
            return true;
        if (!hasDecimals)
            number = Math.Truncate(number);
        if (number >= mark.Minimum && number <= mark.Maximum)
            return true;
        var (limit, border) = number < mark.Minimum ? ("min", mark.Minimum) : ("max", mark.Maximum);
        Log.Error(
            string.Create(CultureInfo.InvariantCulture, $"[RemoteConfigFacade] Invalid value: var='{path}', {limit}={border}, new={number}")
        );
        return false;
    }

    private static IEnumerable<(string Key, ExposedValue Member)> Find(IEnumerable<ExposedValue> members, DataPath enclosing)
    {
        foreach (var member in members)
        {
            if (member.Mark is { } and not ConfigurableAttribute)
                continue;
            // Elements of a list have a number instead of a mark.
            var name = member.Mark is ConfigurableAttribute mark ? new(mark.Key, null) : member.DataPath[^1..];
            yield return ($"{enclosing + name}", member);
            foreach (var inner in Find(member.Parts, name))
                yield return inner;
        }
    }
}
