using System.Reflection;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;

namespace Quennarvolt.Game.Data.Members;

/// <summary>The members of some objects that are marked with <see cref="ConfigurableAttribute"/>, by their keys.</summary>
public sealed class ConfigurableValues
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly Dictionary<string, (object Owner, MemberInfo Member, ConfigurableAttribute Mark)> _members = [];

    public ConfigurableValues(params object[] owners)
    {
        foreach (object owner in owners)
            foreach (var member in owner.GetType().GetMembers(Members))
                if (member.GetCustomAttribute<ConfigurableAttribute>() is { } mark)
                    _members.Add(mark.Key, (owner, member, mark));
    }

    public bool Has(string key) => _members.ContainsKey(key);

    /// <returns>False for a key that no member has, and for a value that doesn't fit. Nothing changes then.</returns>
    public bool TrySet(string key, JsonNode value)
    {
        if (!_members.TryGetValue(key, out var found))
            return false;
        bool isInside = !value.TryGetDoubleValue(out double number) || (number >= found.Mark.Minimum && number <= found.Mark.Maximum);
        return isInside
            && DataValues.Read(value, found.Member.GetValueType(), cutsDecimals: true) is { } read
            && MemberAccess.SetFieldOrProperty(found.Owner, found.Member.Name, read);
    }
}
