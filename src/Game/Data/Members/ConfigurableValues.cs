using System.Globalization;
using System.Reflection;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;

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

    /// <summary>
    /// Sets the member with that key, if there is one. A value of another kind changes nothing, and a number beyond the member's
    /// limits is logged.
    /// </summary>
    public void Set(string key, JsonNode value)
    {
        if (!_members.TryGetValue(key, out var found))
            return;
        var (owner, member, mark) = found;
        if (ConfigReader.Configure(MemberAccess.GetFieldOrProperty(owner, member.Name), member.GetValueType(), value) is not { } read)
            return;
        if (!value.TryGetDoubleValue(out double number) || (number >= mark.Minimum && number <= mark.Maximum))
        {
            MemberAccess.SetFieldOrProperty(owner, member.Name, read);
            return;
        }
        var (limit, border) = number < mark.Minimum ? ("min", mark.Minimum) : ("max", mark.Maximum);
        Log.Error(string.Create(CultureInfo.InvariantCulture, $"[RemoteConfigFacade] Invalid value: var='{member.Name}', {limit}={border}, new={number}"));
    }
}
